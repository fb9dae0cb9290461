using Engine;

/// <summary>The packs of blueprints in the shop.</summary>
public sealed partial class BlueprintsPacksController : Component
{
    private static readonly Saved<int> waiting = new("BpToColl", 0);

    /// <summary>Blueprints won elsewhere that wait in the free pack.</summary>
    public static int blueprintsToCollect
    {
        get => waiting.Value;
        set => waiting.Value = value;
    }
}
