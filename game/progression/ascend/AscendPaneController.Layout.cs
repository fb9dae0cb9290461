/*
 * Builds the ascend window: a picture with the title and reward above, and a strip of fixed height
 * below with the facts, the two lists and the ascend button. Build creates the parts in order and
 * keeps in fields the ones whose content changes later. Fact and Balance work out positions from
 * shared sizes, so a change to one constant moves everything that depends on it.
 */
using Engine;
using Quorvi.Localization;

/// <content>How the pane is built.</content>
public sealed partial class AscendPaneController
{
    // In the units of Look.Px.
    private const float Side = 17f;
    /// <summary>
    /// The lists end at 38 + 160 + 4 + 134 = 336, and the button takes 370 to 432, so 34 units stay
    /// free between them. Taller facts or lists need a taller strip.
    /// </summary>
    private const float FactsHeight = 452f;
    private const float FactHeight = 70f;
    private const float Gap = 10f;

    private static readonly Surface lost = Surfaces.Row with { Fill = [Color.Hex(0x4A2F66), Color.Hex(0x352757)], Line = Color.Hex(0xB0505F) };
    private static readonly Surface kept = Surfaces.Row with { Fill = [Color.Hex(0x24505F), Color.Hex(0x20405A)], Line = Color.Hex(0x2C9C86) };

    internal static AscendPaneController Build(IngameParts parts)
    {
        var pane = Make<AscendPaneController>(parts.Popups, "", 514f, 880f);
        pane.frame.HideTitle();
        Shape face = pane.frame.Frame;
        // The pane fills the window's height. In a taller window, its picture is taller.
        pane.frame.Margin = 26f;
        // Must come before BuildPicture, which hands the showcase to the scenery.
        pane.showcase = parts.AscendShowcase;
        pane.BuildPicture(face.Transform);

        Transform lower = SceneObject.Ui("Facts", face.Transform).Add<UiGroup>().LowerStrip(0f, FactsHeight).Transform;
        Texts.Add(lower, "", Look.Section).At(Side + 4f, 0f, 280f, 28f).Localize("ascend_how");
        pane.stages = Texts.Add(lower, "", Look.Body, Palette.Text2, Align.Right).Held(Align.TopRight, Side + 4f, 0f, 190f, 28f);
        // The six facts follow the parts of CalculateAscendRewardByStages: leagues, divisions,
        // ascend bonus, car, card sets and subscription. A new part there needs a fact here.
        pane.grandPrix = Fact(lower, "medal", 0);
        pane.tournament = Fact(lower, "flag-checkered", 1);
        pane.bonus = Fact(lower, "users-three", 2);
        pane.carBonus = Fact(lower, "car-profile", 3);
        pane.setBonus = Fact(lower, "cards-three", 4);
        pane.subscription = Fact(lower, "crown", 5);
        Balance(lower, lost, left: true, Palette.CoralText, "arrow-clockwise", "ascend_lost", ("flag", "ascend_lost_1"), ("engine", "ascend_lost_2"), ("lightning", "ascend_lost_3"));
        Balance(lower, kept, left: false, Palette.MintText, "check-circle", "ascend_kept", ("garage", "ascend_kept_1"), ("users-three", "ascend_kept_2"), ("diamond-flat", "ascend_kept_3"));
        pane.ascend = ActionButton.Create(lower, "Ascend", "", ButtonKind.Main, Look.PanelTitle).LowerStrip(20f, 62f, Side, Side);
        // The icon's markup stands before the text, so the text is looked up once and joined here
        // instead of being bound to its id.
        pane.ascend.Text = "<icon=arrow-fat-up> " + LocalizationManager.GetText("ascend_title");
        pane.ascend.Clicked += pane.ShowAscendPopup;

        // Built last, so the popup receives a pane whose fields above are already set.
        pane.popup = AscendPopup.Build(parts.Popups, pane);
        return pane;
    }

    private void BuildPicture(Transform face)
    {
        // The picture reaches 14 units below the upper edge of the facts, so no gap shows between
        // them.
        road = AscendScenery.Create(face, showcase, above: FactsHeight - 14f);
        Label title = Texts.Add(face, "", Look.WindowTitle).At(21f, 17f, 360f, 36f);
        title.ShadowColor = Palette.Navy.Fade(0.6f);
        title.Localize("ascend_title");
        Label hint = Texts.Add(face, "", Look.Body).At(21f, 50f, 400f, 22f);
        hint.ShadowColor = Palette.Navy.Fade(0.6f);
        hint.Localize("ascend_hint");
        amountBonus = Texts.OnRoad(face, "", Look.Reward).Strip(90f, 74f, 20f, 20f);
        AddCross();
        // Needs AddCross first, which provides the cross. It is then moved behind its siblings in
        // order, so that the picture and texts don't cover it.
        frame.Cross.Held(Align.TopRight, 14f, 14f, 44f, 44f);
        frame.Cross.Transform.SetAsLastSibling();
    }

    private static AscendFact Fact(Transform parent, string icon, int place)
    {
        const float Width = (514f - (2f * Side) - (2f * Gap)) / 3f;
        // The place counts from 0, three to a row: the remainder gives the column and the
        // whole-number division the row. A fact is 460 / 3 = 153.3 wide, so place 4 lands in
        // column 1, row 1, at 17 + 163.3 = 180.3 across and 38 + 80 = 118 down.
        return AscendFact.Create(parent, icon).At(Side + (place % 3 * (Width + Gap)), 38f + (place / 3 * (FactHeight + Gap)), Width, FactHeight);
    }

    /// <summary>One of the two lists that stand side by side: what an ascend takes away, and what the player keeps.</summary>
    private static void Balance(Transform parent, Surface surface, bool left, Color color, string icon, string titleId, params (string Icon, string TextId)[] lines)
    {
        const float Width = (514f - (2f * Side) - Gap) / 2f;
        // Starts 4 units below the gap after the second row of facts, at 202. Each list is (514 -
        // 34 - 10) / 2 = 235 wide, so the right one runs from 262 to 497 and leaves the same 17 at
        // the side.
        Transform box = Pictures.Surface(parent, surface, titleId).At(left ? Side : Side + Width + Gap, 38f + (2f * (FactHeight + Gap)) + 4f, Width, 134f).Transform;
        Pictures.Icon(box, icon, color).At(13f, 12f, 20f, 20f);
        Texts.Add(box, "", Look.Name, color).At(40f, 10f, Width - 50f, 24f).Localize(titleId);
        for (int i = 0; i < lines.Length; i++)
        {
            // Three lines start at 42, 70 and 98, and the last ends at 120 of 134. A fourth would
            // end at 148, outside the box.
            float top = 42f + (i * 28f);
            Pictures.Icon(box, lines[i].Icon, color.Fade(0.8f)).At(14f, top + 2f, 18f, 18f);
            Texts.Add(box, "", Look.Body).At(40f, top, Width - 50f, 22f).Localize(lines[i].TextId);
        }
    }
}
