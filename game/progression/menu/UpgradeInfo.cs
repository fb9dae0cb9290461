using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>One milestone in the info popup of a part.</summary>
public sealed class UpgradeInfo : Component
{
    public Label level = null!;
    public TMProLocalizedLabel nameText = null!;
    public Label description = null!;
    public Image buyIcon = null!;
    public Image tick = null!;

    public static UpgradeInfo Build(Transform parent)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Well with { Corner = Look.Px(10f) }, "Milestone");
        var info = face.Object.Add<UpgradeInfo>();
        info.buyIcon = Pictures.Icon(face.Transform, "star").Held(Align.Left, 10f, 0f, 18f, 18f);
        info.nameText = Texts.Add(face.Transform, "", Look.Second).Filling(36f, 0f, 170f, 0f).Localize("");
        info.description = Texts.Add(face.Transform, "", Look.Second, Palette.MintText, Align.Right).Held(Align.Right, 102f, 0f, 66f, 24f);
        info.level = Texts.Add(face.Transform, "", Look.Caption, Palette.Text2, Align.Right).Held(Align.Right, 12f, 0f, 78f, 24f);
        info.tick = Pictures.Icon(face.Transform, "check-circle", Palette.MintText).Held(Align.Right, 12f, 0f, 18f, 18f);
        return info;
    }

    public void Show(BasicUpgradeSkillBonusType kind, float bonus, int requiredLevel, bool isBought)
    {
        buyIcon.Picture = SpriteHolder.instance.GetMilestoneIcon((int)kind);
        buyIcon.Color = isBought ? Palette.AmberText : Palette.Text2.Fade(0.5f);
        nameText.Refresh(UpgradeTexts.PopupMilestoneId(kind));
        description.Text = MilestoneKind.Of(kind).Write(bonus);
        level.Text = LocalizationManager.GetText("basicupgrades_upgrade_lvl", requiredLevel.ToString(CultureInfo.CurrentCulture));
        level.Object.Active = !isBought;
        tick.Object.Active = isBought;
    }
}
