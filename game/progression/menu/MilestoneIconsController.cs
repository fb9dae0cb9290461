using Engine;

/// <summary>The milestones of a part in a line, one small picture each: bought, due or still ahead.</summary>
public sealed class MilestoneIconsController : Component
{
    private const int Count = 10;
    private const float Side = 16.5f;
    private const float Step = 18.5f;

    private static readonly Color milestoneColor = Palette.AmberText;
    private static readonly Color milestoneGray = Color.Hex(0x6478CC);

    public MilestoneIconController[] milestoneIcons = [];

    public static MilestoneIconsController Build(Transform parent)
    {
        var line = SceneObject.Ui("Milestones", parent).Add<MilestoneIconsController>();
        line.milestoneIcons = new MilestoneIconController[Count];
        for (int i = 0; i < Count; i++)
            line.milestoneIcons[i] = MilestoneIconController.Build(line.Transform).At(i * Step, 0f, Side, Side);
        return line;
    }

    public void Init(UpgradeSkillData list)
    {
        for (int i = 0; i < milestoneIcons.Length; i++)
            milestoneIcons[i].Init(list.GetBonusType(i));
    }

    /// <param name="milestoneLevel">How many are bought.</param>
    /// <param name="nextIsDue">Whether the next one is due. Then it is white.</param>
    public void Refresh(int milestoneLevel, bool nextIsDue)
    {
        for (int i = 0; i < milestoneIcons.Length; i++)
            milestoneIcons[i].Refresh(i < milestoneLevel ? milestoneColor : i == milestoneLevel && nextIsDue ? Color.White : milestoneGray);
    }

    /// <summary>Lets the next milestone of a part swell, just before it is bought.</summary>
    public void Unlock(BasicUpgradeType type)
    {
        int index = BasicUpgradeSkillsManager.GetLevel((int)type);
        if (index < milestoneIcons.Length)
            milestoneIcons[index].Unlock();
    }
}
