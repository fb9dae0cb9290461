/// <summary>The tutorials that lead the player from step to step.</summary>
public enum TutorialType
{
    Basic = 0,
    Upgrade = 1,
    Skills = 2,
    Ascending = 3,
    Cards = 4,
    Cars = 5,
    BossLose = 6,
    None = 7,
}
