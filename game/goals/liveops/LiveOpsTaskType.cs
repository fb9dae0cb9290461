/// <summary>What earns points in an event.</summary>
public enum LiveOpsTaskType
{
    daily = 0,
    weekly = 1,
    bpPack = 2,
    hardAd = 3,
    tournament = 4,
}
