/// <summary>The categories of quests. No two quests on the board share one.</summary>
public enum ChallengeCategory
{
    collector_challenge = 0,
    skill_challenge_a = 1,
    skill_challenge_b = 2,
    part_challenge = 3,
    clicker_challenge = 4,
    race_challenge = 5,
    cash_challenge = 6,
    monetization = 7,
    ascend_required = 8,
    new_challenge = 9,
    friend_challenge = 10,
}
