/*
 * Builds the statistics pane once: a card for the best ride, two pairs of boxes with current
 * values, and a box with the totals. Pair and Line add an icon and a translated name, and return
 * only the empty value label, which Build keeps in a field. Show, in the class's other part,
 * writes the values into these fields, so each of them must be set here before the pane is first
 * shown.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class StatisticsPane
{
    private const float LineHeight = 42f;
    private const float BoxHeight = 64f;

    /// <summary>
    /// This label is given a text ID rather than finished text, unlike the value labels below.
    /// </summary>
    private TMProLocalizedLabel leagueName = null!;
    private Image medal = null!;
    private Image car = null!;
    private Label raceText = null!;
    private Label playTimeText = null!;
    private Label performanceMultiplierText = null!;
    private Label goldMultiplierText = null!;
    private Label criticalBoostText = null!;
    private Label carUpgradesText = null!;
    private Label driversBeatenText = null!;
    private Label bossesBeatenText = null!;
    private Label totalClicksText = null!;
    private Label totalCriticalBoosText = null!;
    private Label totalAscendsText = null!;
    private Label ascendCollection = null!;
    private Label cardsCollectedText = null!;
    private Label highestGoldtext = null!;
    private Label highestPerformance = null!;

    internal static StatisticsPane Build(IngameParts parts)
    {
        var pane = Make<StatisticsPane>(parts.Windows, "statistics_title");
        pane.AddLine("statistics_line");
        Transform list = pane.AddList().Content!;
        pane.BuildBestRide(list);

        Heading(list, "statistics_now");
        (pane.performanceMultiplierText, pane.goldMultiplierText) = Pair(list, ("gauge", Palette.AmberText, "statistics_power"), ("cash", Color.White, "statistics_cash"));
        (pane.criticalBoostText, pane.carUpgradesText) = Pair(list, ("fire", Palette.CoralText, "statistics_critical"), ("engine", Palette.Text2, "statistics_parts"));

        Heading(list, "statistics_all");
        // The 9 is the number of Line calls below, which makes the box 9 * 42 + 14 = 392 high. A
        // further line needs a higher number here, or it won't fit into the box.
        Shape box = Pictures.Surface(list, Surfaces.Row, "Totals").Sized(516f, (9 * LineHeight) + 14f);
        Column lines = Columns.Create(box.Transform, 7f, 0f, 16f);
        // The lines are created in the order in which ShowTotals fills them. A new total needs a
        // field, a line here and an assignment there.
        pane.driversBeatenText = Line(lines, "car-profile", Palette.Ice, "statistics_cars");
        pane.bossesBeatenText = Line(lines, "skull", Palette.CoralText, "statistics_bosses");
        pane.totalClicksText = Line(lines, "hand-tap", Palette.Ice, "statistics_taps");
        pane.totalCriticalBoosText = Line(lines, "fire", Palette.CoralText, "statistics_nitros");
        pane.totalAscendsText = Line(lines, "arrow-fat-up", Palette.Ice, "statistics_ascends");
        pane.ascendCollection = Line(lines, "ascend", Color.White, "statistics_ascend_points");
        pane.cardsCollectedText = Line(lines, "cards-three", Palette.VioletText, "statistics_cards");
        pane.highestGoldtext = Line(lines, "cash", Color.White, "statistics_most_cash");
        pane.highestPerformance = Line(lines, "gauge", Palette.AmberText, "statistics_most_power");
        return pane;
    }

    private static void Heading(Transform list, string textId) => Texts.Section(list).Sized(516f, 34f).Localize(textId);

    /// <summary>
    /// Puts two boxes side by side in one row and returns their value labels in the same order, so
    /// the fields on the left of each assignment in Build must match the order of the arguments.
    /// </summary>
    private static (Label Left, Label Right) Pair(Transform list, (string Icon, Color Color, string TextId) left, (string Icon, Color Color, string TextId) right)
    {
        SceneObject row = SceneObject.Ui("Pair", list);
        row.Rect.Size = Look.Px(516f, BoxHeight);
        return (Box(left, 0f), Box(right, 0.5f));

        Label Box((string Icon, Color Color, string TextId) what, float from)
        {
            Shape face = Pictures.Surface(row.Transform, Surfaces.Row, what.TextId);
            // The anchors give each box half of the row, 258 of 516. Taking 5 off the width and
            // moving the box outwards by 2.5 leaves a gap: with a centred pivot, the left box
            // covers 0 to 253 and the right one 263 to 516, so 10 stay free between them.
            face.Rect.AnchorMin = new(from, 0f);
            face.Rect.AnchorMax = new(from + 0.5f, 1f);
            face.Rect.SizeDelta = Look.Px(-5f, 0f);
            // The exact comparison works because from is only ever the literal 0f or 0.5f.
            face.Rect.AnchoredPosition = Look.Px(from == 0f ? -2.5f : 2.5f, 0f);
            Pictures.Icon(face.Transform, what.Icon, what.Color).Held(Align.Left, 16f, 0f, 32f, 32f);
            // The name isn't returned, since its text depends only on the ID. It stands at 35,
            // below the value at 9.
            Texts.Add(face.Transform, "", Look.Second, Palette.Text2, name: "Name").At(60f, 35f, 186f, 20f).Localize(what.TextId);
            return Texts.Add(face.Transform, "", Look.Section, Palette.MintText, name: "Value").At(60f, 9f, 186f, 26f);
        }
    }

    /// <summary>
    /// Makes one row of the totals. The text ID also names the row's object, and the returned label
    /// is the number at the right.
    /// </summary>
    private static Label Line(Column lines, string icon, Color color, string textId)
    {
        SceneObject line = SceneObject.Ui(textId, lines.Transform);
        line.Rect.Size = Look.Px(480f, LineHeight);
        Pictures.Icon(line.Transform, icon, color).Held(Align.Left, 0f, 0f, 22f, 22f);
        Texts.Add(line.Transform, "", Look.Body, name: "Name").Filling(34f, 0f, 150f).Localize(textId);
        return Texts.Add(line.Transform, "", Look.Name, align: Align.Right, name: "Value").Filling(300f);
    }

    /// <summary>
    /// The car, the medal and the league's title get starting values here, which ShowBestRide
    /// replaces at each showing. The heading and the clock stay as they are, so no field keeps
    /// them. The texts for race and time start empty.
    /// </summary>
    private void BuildBestRide(Transform list)
    {
        InvitationPicture card = InvitationPicture.Create(list, "Best ride").Sized(516f, 172f);
        car = Pictures.Icon(card.Transform, "car-profile", name: "Car").Held(Align.Right, 16f, 4f, 196f, 136f);
        Texts.Add(card.Transform, "", Look.Body).At(20f, 14f, 300f, 22f).Localize("statistics_best");
        medal = Pictures.Icon(card.Transform, "medal-bronze").At(18f, 42f, 50f, 50f);
        leagueName = Texts.Add(card.Transform, "", Look.WindowTitle, name: "League").At(80f, 48f, 400f, 40f).Localize("main_league1_title");
        raceText = Texts.Add(card.Transform, "", Look.Name, name: "Race").At(20f, 99f, 460f, 24f);
        Pictures.Icon(card.Transform, "clock", Palette.AmberText).At(20f, 132f, 18f, 18f);
        playTimeText = Texts.Add(card.Transform, "", Look.Body, name: "Time").At(46f, 130f, 284f, 22f);
    }
}
