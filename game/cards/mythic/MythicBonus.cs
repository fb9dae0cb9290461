/// <summary>What the three mythic cards improve.</summary>
public enum MythicBonus
{
    /// <summary>The prizes of tournaments.</summary>
    tournament_add_reward = 0,

    /// <summary>How quickly the player can overtake weaker opponents.</summary>
    enemy_time = 1,

    /// <summary>The multipliers of the nitro gears.</summary>
    tap_gear_bonus = 2,
}
