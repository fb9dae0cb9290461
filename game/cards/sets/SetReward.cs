/// <summary>The kinds of bonus that a card set gives.</summary>
public enum SetReward
{
    performance = 0,
    offline_cash = 1,
    cash_reward = 2,
    part_upgrade_cost = 3,
    skill_upgrade_cost = 4,
    ascend_multiplier = 5,
    performance_achievement = 6,
    cashtruck_chance = 7,
    cashtruck_reward = 8,
    boss_time = 9,
    cooldown_all = 10,
    guild_coins = 11,
    crew_fire_cost = 12,
    crew_hire_cost = 13,
    crew_upgrade_cost = 14,
}
