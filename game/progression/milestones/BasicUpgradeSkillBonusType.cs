/// <summary>What a milestone improves.</summary>
public enum BasicUpgradeSkillBonusType
{
    /// <summary>The strength of its own part.</summary>
    Performance,

    /// <summary>The strength of all parts.</summary>
    AllPerformance,

    /// <summary>Percentage points on the chance that a tap is critical.</summary>
    CriticalNitroChance,

    /// <summary>More nitro from a critical tap.</summary>
    CriticalNitroBonus,

    /// <summary>More cash for every opponent.</summary>
    GoldDropped,

    None,
}
