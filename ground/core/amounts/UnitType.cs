/// <summary>What an amount counts: one of the currencies, the gear score, or mythic cards.</summary>
public enum UnitType
{
    Soft = 0,
    GearScore = 1,
    Ascend = 2,
    Premium = 3,
    Collect = 4,
    Guild = 5,
    MythicCard = 6,
}
