/// <summary>The kinds of rewards for the tasks of the tutorial.</summary>
public enum TaskRewardType
{
    None = 0,
    Car1Blueprints = 1,
    Soft = 2,
    TutorialBoosterPack = 3,
    SetBoosterPack = 4,
    AscendUnlock = 5,
    Ascend = 6,
}
