/// <summary>What the three mythic cards improve.</summary>
public enum MythicBonus
{
    /// <summary>The prizes of tournaments.</summary>
    tournament_add_reward = 0,

    /// <summary>How much of the strength beyond an opponent's own still counts.</summary>
    enemy_time = 1,

    /// <summary>What the gears of the nitro multiply with.</summary>
    tap_gear_bonus = 2,
}
