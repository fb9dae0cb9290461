using Engine;

/// <summary>One milestone in the info popup of a part: its kind, its bonus, and the part's level that it needs.</summary>
public sealed class UpgradeInfo : Component
{
    private static readonly Surface bought = Surfaces.Row with { Corner = Look.Px(12f), Line = Palette.AmberText.Fade(0.55f) };
    private static readonly Surface next = bought with { Line = Palette.MintText, LineWidth = Look.Px(2f) };
    private static readonly Surface ahead = Surfaces.LockedRow with { Corner = Look.Px(12f) };

    public Label level = null!;
    public Label description = null!;
    public Image buyIcon = null!;
    public Image tick = null!;

    private Shape face = null!;

    public static UpgradeInfo Build(Transform parent)
    {
        Shape face = Pictures.Surface(parent, ahead, "Milestone");
        var info = face.Object.Add<UpgradeInfo>();
        info.face = face;
        info.buyIcon = Pictures.Icon(face.Transform, "star").Held(Align.Top, 0f, 8f, 28f, 28f);
        info.description = Texts.Add(face.Transform, "", Look.Body, align: Align.Center, name: "Bonus").Strip(37f, 22f, 3f, 3f).Heavy();
        info.level = Texts.Add(face.Transform, "", Look.Caption, Palette.Text2, Align.Center, "Level").Strip(60f, 18f, 3f, 3f);
        info.tick = Pictures.Icon(face.Transform, "check-circle", Palette.MintText).Held(Align.TopRight, 5f, 5f, 16f, 16f);
        return info;
    }

    /// <param name="requiredLevel">The part's level that the milestone needs.</param>
    /// <param name="ahead">How many milestones must be bought before this one; below 0 if this one is bought.</param>
    public void Show(BasicUpgradeSkillBonusType kind, float bonus, int requiredLevel, int ahead)
    {
        bool isBought = ahead < 0;
        face.Surface = isBought ? bought : ahead == 0 ? next : UpgradeInfo.ahead;
        buyIcon.Picture = SpriteHolder.instance.GetMilestoneIcon((int)kind);
        buyIcon.Color = isBought ? Palette.AmberText : ahead == 0 ? Palette.Text : Palette.Text2.Fade(0.6f);
        description.Text = MilestoneKind.Of(kind).Write(bonus);
        description.Color = isBought || ahead == 0 ? Palette.Text : Palette.Text2;
        level.Text = CardLook.Level(requiredLevel);
        tick.Object.Active = isBought;
    }
}
