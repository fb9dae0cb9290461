/// <summary>Where the hand may point for a task.</summary>
public enum TaskFingerPlace
{
    /// <summary>
    /// It has no control of its own, so the controller tests it separately and points at the road.
    /// </summary>
    MiddleScreen = 0,
    GarageOpen = 1,
    /// <summary>
    /// Counts only while car 1 is locked; GarageUseKey counts only afterwards.
    /// </summary>
    GarageUnlockCar = 2,
    GarageUseKey = 3,
    OpenCarParts = 4,
    UpgradeSteeringWheel = 5,
    OpenMenuSkill = 6,
    OpenBoostersMenu = 7,
    ClickBoostersButton = 8,
    UpgradeBooster = 9,
    OpenPremiumShop = 10,
    ClickDoubleSoft = 11,
    ClickAscendButton = 12,
    OpenAscendMenu = 13,
    ClickHireAscend = 14,
    OpenFreeBpPack = 15,
}
