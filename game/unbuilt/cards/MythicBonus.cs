/// <summary>What the three mythic cards improve: prizes of tournaments, time for opponents, power of taps.</summary>
public enum MythicBonus
{
    tournament_add_reward = 0,
    enemy_time = 1,
    tap_gear_bonus = 2,
}
