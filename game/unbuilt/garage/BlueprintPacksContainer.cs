/// <summary>The table of blueprint packs; it has no rows yet.</summary>
public sealed class BlueprintPacksContainer
{
    private static BlueprintPacksContainer? instance;

    public static BlueprintPacksContainer Instance => instance ??= new BlueprintPacksContainer();

    /// <summary>Pack 0 is the free one.</summary>
    public BlueprintPackData GetPack(int tier) => new();

    public int PacksCount() => 0;
}
