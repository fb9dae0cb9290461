/*
 * Builds the part popup's controls once and leaves their content to later calls. Build makes the
 * window first, because the title and everything inside hang on its frame, then adds the header,
 * the grid of milestone tiles, the rows of facts and the OK button. The rows of facts all start at
 * height 0 and get their real place only when they are filled.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class UpgradeInfoPopup
{
    private const int Milestones = 10;
    private const int InRow = 5;
    private const float Width = 460f;
    private const float SumsTop = 320f;
    private const float SumStep = 40f;
    private const float ButtonHeight = 88f;

    public static UpgradeInfoPopup Build(Transform parent)
    {
        const float Side = 18f;
        const float Gap = 7f;
        const float Height = 84f;
        // The tiles share what the two sides and the gaps between them leave: (460 - 36 - 28) / 5
        // = 79.2.
        const float Tile = (Width - (2f * Side) - ((InRow - 1) * Gap)) / InRow;
        var popup = Make<UpgradeInfoPopup>(parent, "", Width, SumsTop);
        Transform inside = popup.frame.Frame.Transform;
        popup.nameText = popup.frame.Title.Localize("");
        popup.icon = IconTile.Create(inside, "part-engine").At(22f, 44f, 72f, 72f);
        popup.levelText = Texts.Add(inside, "", Look.Section).At(110f, 50f, 320f, 28f);
        popup.progressText = Texts.Add(inside, "", Look.Body, Palette.Text2).At(110f, 80f, 320f, 24f);
        popup.commonText = Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Right).Held(Align.TopRight, 96f, 80f, 60f, 24f);
        popup.rareText = Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Right).Held(Align.TopRight, 22f, 80f, 70f, 24f);
        popup.list = new UpgradeInfo[Milestones];
        for (int i = 0; i < Milestones; i++)
            popup.list[i] = UpgradeInfo.Build(inside).At(Side + (i % InRow * (Tile + Gap)), 130f + (i / InRow * (Height + Gap)), Tile, Height);
        popup.sums = System.Array.ConvertAll(MilestoneKind.All, kind => FactRow.Create(inside, kind.Icon, 0f, Side));
        popup.cards = [FactRow.Create(inside, "cards", 0f, Side), FactRow.Create(inside, "cards", 0f, Side)];
        popup.AddButton("UpgradeInfoOk", "popup_ok", popup.Close);
        return popup;
    }
}
