/// <summary>The table of the roadside collectibles; there are none yet.</summary>
public sealed class TapRewardContainer
{
    public static TapRewardContainer Instance { get; } = new();

    public void Load()
    {
    }
}
