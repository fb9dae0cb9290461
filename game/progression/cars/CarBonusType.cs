/// <summary>What a car can improve.</summary>
public enum CarBonusType
{
    /// <summary>
    /// CarContainer also gives this type to a bonus name that it doesn't know.
    /// </summary>
    None = 0,
    Performance = 1,
    IdleGold = 2,
    LongerSkillDuration = 3,
    BonusCollectCurrency = 4,
    GuildPoints = 5,
    TournamentPerformance = 6,
    bonusCash = 7,
    skillCooldown = 8,
    bonusCredits = 9,
}
