/*
 * Shows one milestone as an icon whose picture follows the kind of bonus, while the line that owns
 * it chooses the colour.
 */
using Engine;

/// <summary>The picture of one milestone.</summary>
public sealed class MilestoneIconController : Component
{
    public Image icon = null!;

    public static MilestoneIconController Build(Transform parent)
    {
        Image icon = Pictures.Icon(parent, "star", name: "Milestone");
        var milestone = icon.Object.Add<MilestoneIconController>();
        milestone.icon = icon;
        return milestone;
    }

    public void Init(BasicUpgradeSkillBonusType kind)
    {
        // A place without a milestone is hidden, and its neighbours stay where they are because
        // their positions are fixed.
        Object.Active = kind != BasicUpgradeSkillBonusType.None;
        icon.Picture = SpriteHolder.instance.GetMilestoneIcon((int)kind);
    }

    public void Refresh(Color color) => icon.Color = color;

    public void Unlock() => Motion.Swell(this, 1.2f, 0.5f);
}
