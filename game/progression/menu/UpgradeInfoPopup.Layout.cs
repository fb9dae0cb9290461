using Engine;
using Quorvi.Localization;

public sealed partial class UpgradeInfoPopup
{
    private const int Milestones = 10;

    public static UpgradeInfoPopup Build(Transform parent)
    {
        const float Step = 42f;
        var popup = Make<UpgradeInfoPopup>(parent, "", 460f, 140f + (Milestones * Step) + 84f);
        Transform inside = popup.frame.Frame.Transform;
        popup.nameText = popup.frame.Title.Localize("");
        popup.icon = IconTile.Create(inside, "engine").At(22f, 44f, 72f, 72f);
        popup.levelText = Texts.Add(inside, "", Look.Section).At(110f, 50f, 320f, 28f);
        popup.progressText = Texts.Add(inside, "", Look.Body, Palette.Text2).At(110f, 80f, 320f, 24f);
        popup.commonText = Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Right).Held(Align.TopRight, 96f, 80f, 60f, 24f);
        popup.rareText = Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Right).Held(Align.TopRight, 22f, 80f, 70f, 24f);
        popup.list = new UpgradeInfo[Milestones];
        for (int i = 0; i < Milestones; i++)
            popup.list[i] = UpgradeInfo.Build(inside).At(18f, 132f + (i * Step), 424f, Step - 5f);
        popup.AddButton("UpgradeInfoOk", "popup_ok", popup.Close);
        return popup;
    }
}
