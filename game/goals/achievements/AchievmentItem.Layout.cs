/*
 * Lays out one achievement row and connects its claim button to Click. The row starts without
 * name, texts or a measure: Init and then Refresh in the other half of the class supply them.
 */
using Engine;

public sealed partial class AchievmentItem
{
    private const float RowHeight = 96f;
    /// <summary>
    /// Trophies drawn per row; matches the ten levels per kind that AchievmentManager counts in its
    /// total.
    /// </summary>
    private const int Steps = 10;

    private ListRow row = null!;
    private Stars steps = null!;
    private Bar bar = null!;
    private Label reward = null!;
    private ActionButton claim = null!;

    public static AchievmentItem Build(Transform? list)
    {
        ListRow row = ListRow.Create(list!, "goal-cup", TileColor.Amber, "", "", RowHeight);
        var item = row.Object.Add<AchievmentItem>();
        item.row = row;
        row.Name.At(83f, 11f, 310f, 23f);
        item.steps = Stars.Create(row.Transform, 0, Steps, "Steps").WithIcons("trophy", "trophy").At(83f, 37f, 210f, 17f);
        item.bar = Bar.Create(row.Transform, BarFill.Ice).At(83f, 60f, 308f, 20f);
        item.reward = Texts.Add(row.Transform, "", Look.Section, align: Align.Center, name: "Reward").Held(Align.Right, 14f, 0f, 100f, 30f);
        // Covers the same spot as the reward label, so Refresh shows only one of them at a time.
        item.claim = ActionButton.Create(row.Transform, "Claim", "", ButtonKind.Step).Held(Align.Right, 13f, 0f, 100f, 58f);
        item.claim.Clicked += item.Click;
        return item;
    }
}
