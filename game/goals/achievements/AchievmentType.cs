/// <summary>What achievements measure. Saved games and the columns of achievments.tsv depend on these numbers.</summary>
public enum AchievmentType
{
    Performance = 0,
    CollectSoft = 1,
    NormalOpponent = 2,
    GrandPrix = 3,
    Tap = 4,
    Skill = 5,
    Nitro = 6,
    Ascend = 7,
    Cards = 8,
    UniqueCard = 9,
    Trophy = 10,
    Cars = 11,

    /// <summary>Counts ascends, like <see cref="Ascend"/>, but has its own steps.</summary>
    Tournament = 12,
    GuildPoints = 13,
}
