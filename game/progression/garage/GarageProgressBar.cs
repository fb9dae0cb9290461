/*
 * Draws the garage's level from what GarageManager computes and keeps no copy of the numbers.
 * SetProgressBar moves the bar and SetText writes the labels; neither calls the other, so both are
 * needed after blueprints are added.
 */
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>Shows the garage's level, the progress to the next one, and the share that the level adds to the bonuses of all cars.</summary>
public sealed class GarageProgressBar : Component
{
    /// <summary>
    /// Only feeds the texts here; changing it doesn't change the bonus that cars get.
    /// </summary>
    private const int PercentOfLevel = 10;

    private Label level = null!;
    private Bar bar = null!;
    private Label bonus = null!;

    public static GarageProgressBar Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(GarageProgressBar), parent);
        var progress = o.Add<GarageProgressBar>();
        progress.level = Texts.Add(o.Transform, "", Look.Body, name: "Level").At(0f, 0f, 160f, 24f).Heavy();
        progress.bar = Bar.Create(o.Transform, BarFill.Amber).Filling(168f, 0f, 116f);
        progress.bonus = Texts.Add(o.Transform, "", Look.Second, Palette.MintText, Align.Right, "Bonus").Held(Align.Right, 0f, 0f, 108f, 24f).Heavy();
        o.Add<GlobalButtonSound>();
        o.Add<Button>().Clicked += () => GUIController.instance.ShowInfoPopup("garage_level_info", null, Percent(1));
        TapRoom.Around(progress, 0f, 8f);
        return progress;
    }

    public void SetProgressBar()
    {
        (int has, int needs) = GarageManager.Instance.GetProgress();
        // Needs is 0 at the highest level, which counts as full and avoids dividing by zero. The
        // cast keeps the fraction: 3 of 12 gives 0.25, where whole numbers would give 0.
        bar.Value = needs == 0 ? 1f : (float)has / needs;
    }

    public void SetText()
    {
        // An empty level table gives level 0, which is shown as 1 so that the bonus below can't
        // become negative.
        int now = int.Max(GarageManager.Instance.GetLevel(), 1);
        (int has, int needs) = GarageManager.Instance.GetProgress();
        level.Text = LocalizationManager.GetText("garage_level", NumberText.Of(now)) + " <icon=info>";
        // Level 1 adds nothing, so level 3 shows 2 * 10 = 20 percent.
        bonus.Text = LocalizationManager.GetText("garage_level_bonus", "+" + Percent(now - 1));
        bar.Text = needs == 0 ? LocalizationManager.GetText("basicupgrades_multiplier_max") : string.Create(CultureInfo.CurrentCulture, $"{has} / {needs}");
    }

    private static string Percent(int levels) => PercentText.Of(levels * PercentOfLevel, "0");
}
