/*
 * Builds the awards pane from top to bottom: a summary line, the bonus panel, the scrolling list
 * and a footer with the collect button. The list stays empty until Init adds the rows.
 * RefreshSummary later fills the labels that are left blank here, and the side button's badge even
 * while the pane is closed.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class AchievmentPaneController
{
    /// <summary>
    /// Space kept free below the list; the collect button takes 74 of it, 16 for the margin and 58
    /// for its height.
    /// </summary>
    private const float FooterHeight = 84f;

    /// <summary>How much one step adds to the car's power, as a share.</summary>
    private static float PerStep => StartParametersContainer.GetInstance().AchievementPreformancebonus();

    private RectTransform achievmentsParent = null!;
    private Label complited = null!;
    private Label bonusValueText = null!;
    private Label setsText = null!;
    private ActionButton collectAllButton = null!;

    internal static AchievmentPaneController Build(IngameParts parts)
    {
        var pane = Make<AchievmentPaneController>(parts.Windows, "achievments_title");
        pane.AddDiamonds();
        pane.complited = pane.AddLine();
        Shape bonus = Pictures.Surface(pane.window, Surfaces.Row, "Bonus").Strip(84f, 62f, 12f, 12f);
        Pictures.Icon(bonus.Transform, "gauge", Palette.AmberText).Held(Align.Left, 16f, 0f, 32f, 32f);
        Texts.Add(bonus.Transform, "", Look.Name).At(62f, 9f, 242f, 23f).Localize("achievments_bonus_name");
        Label each = Texts.Add(bonus.Transform, "", Look.Second, Palette.Text2, name: "Each").At(62f, 33f, 242f, 20f);
        // Set once, as the bonus per step doesn't depend on the player's progress. PerStep is a
        // share, so 0.02 is passed on as 2.
        each.Text = LocalizationManager.GetText("achievments_bonus_text", Percent(PerStep * 100f));
        pane.bonusValueText = Texts.Add(bonus.Transform, "", Look.PanelTitle, Palette.MintText, Align.Right, "Bonus value").Held(Align.Right, 16f, 0f, 190f, 34f);
        // Sits under the total in the same panel and stays empty without a bonus from card sets;
        // RefreshSummary shifts the total when there is one.
        pane.setsText = Texts.Add(bonus.Transform, "", Look.Second, Palette.MintText, Align.Right, "Sets").Held(Align.BottomRight, 16f, 8f, 190f, 20f).Heavy();

        pane.achievmentsParent = pane.AddList(154f).Filling(0f, 154f, 0f, FooterHeight).Content!;
        pane.collectAllButton = ActionButton.Create(pane.window, "CollectAll", "", ButtonKind.Main, Look.Section).LowerStrip(16f, 58f, 12f, 12f);
        pane.collectAllButton.Clicked += pane.CollectAll;
        pane.entrance = parts.Sides.Add(Side.Left, "side-awards", "hud_awards", parts.Gui.ShowAchievments);
        return pane;
    }

    /// <summary>
    /// Expects a value already multiplied by 100, and keeps at most two decimals.
    /// </summary>
    private static string Percent(float value) => PercentText.Of(value, "+0.##");
}
