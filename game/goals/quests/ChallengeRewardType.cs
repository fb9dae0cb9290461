/// <summary>The kinds of reward for doing quests.</summary>
public enum ChallengeRewardType
{
    cashpack = 0,
    hard = 1,
    randomBlueprint = 2,
    firstSoft = 3,
    collect = 4,
    /// <summary>
    /// ChallengeReward subtracts this to get the rarity: randomEpicCard gives 7 - 5 = 2.
    /// </summary>
    randomCommonCard = 5,
    randomRareCard = 6,
    randomEpicCard = 7,
    randomDiamondCard = 8,
    nitroburst = 9,
    /// <summary>
    /// Values from here up are paid as boxes.
    /// </summary>
    cardPack1 = 10,
    cardPack2 = 11,
    cardPack3 = 12,
    cardPack4 = 13,
}
