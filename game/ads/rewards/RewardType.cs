/// <summary>What the trophy and rewarded videos pay.</summary>
public enum RewardType
{
    /// <summary>Cash, as a multiple of what the opponent in front pays.</summary>
    Soft = 0,

    /// <summary>Diamonds.</summary>
    Hard = 1,

    RandomCard = 2,

    Collect = 3,

    /// <summary>A box of cards; the amount names its kind.</summary>
    CardPack = 4,

    Skill5 = 5,

    Skill1 = 6,

    /// <summary>Two more hours of doubled cash.</summary>
    CashMultipler = 7,
}
