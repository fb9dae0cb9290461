/// <summary>The packs of blueprints in the shop; there are none yet, but what was won waits for them.</summary>
public static class BlueprintsPacksController
{
    private static readonly Saved<int> waiting = new("BpToColl", 0);

    /// <summary>Blueprints that wait in the shop to be collected.</summary>
    public static int blueprintsToCollect
    {
        get => waiting.Value;
        set => waiting.Value = value;
    }
}
