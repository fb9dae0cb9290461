/// <summary>What a task of the tutorial counts.</summary>
public enum TaskProgressType
{
    None = 0,
    BeatEnemyId = 1,
    ReachGsMultiplier = 2,
    ChangeCar = 3,
    UpgradeCarPart = 4,
    TapScreen = 5,
    GetSoft = 6,
    BuySkill = 7,
    UpgradeBooster = 8,
    GetDoubleSoft = 9,
    Ascend = 10,
    HireCrewMember = 11,
    GetFreeBlueprintpack = 12,
}
