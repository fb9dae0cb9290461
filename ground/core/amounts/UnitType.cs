/// <summary>The kind of an amount.</summary>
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
