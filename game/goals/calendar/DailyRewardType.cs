/// <summary>The kinds of prize in the login calendar.</summary>
public enum DailyRewardType
{
    None = 0,

    /// <summary>Cash, as a multiple of what an opponent pays.</summary>
    FirstSoft = 1,
    Hard = 2,
    CardPack1 = 3,
    RandomBlueprint = 4,
    Soft = 5,
    CardPack2 = 6,
    CardPack3 = 7,
    CardPack4 = 8,
}
