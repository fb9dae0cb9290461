/*
 * Shows one row for each entry of the table, with an icon tile beside a localized text, above a
 * button that closes the pane.
 */
using Engine;
using Quorvi.Localization;

/// <summary>Explains the game in a few lines.</summary>
public sealed class HelpPane : Popup
{
    protected override WindowHolds Holds => WindowHolds.BackKey;

    private static readonly (string Icon, TileColor Color, string TextId)[] lines =
    [
        ("goal-rival", TileColor.Ice, "help_overtake"),
        ("goal-tap", TileColor.Blue, "help_tap"),
        ("part-engine", TileColor.Mint, "help_upgrade"),
        ("goal-star", TileColor.Violet, "help_milestone"),
        ("goal-boss", TileColor.Coral, "help_boss"),
        ("bonus-away", TileColor.Blue, "help_away"),
    ];

    public static HelpPane Build(Transform parent)
    {
        const float Step = 74f;
        // The height follows the table: six rows give 6 * 74 + 140 = 584, so a new entry needs no
        // other change.
        var popup = Make<HelpPane>(parent, "help_title", 480f, (lines.Length * Step) + 140f);
        Transform inside = popup.frame.Frame.Transform;
        for (int i = 0; i < lines.Length; i++)
        {
            // The first row is at 48 and the sixth at 48 + 5 * 74 = 418.
            float y = 48f + (i * Step);
            IconTile.Create(inside, lines[i].Icon, lines[i].Color).At(22f, y, 54f, 54f);
            // The text box is 62 high, so 12 of each 74 step stay free before the next one.
            Texts.Add(inside, "", Look.Body).At(92f, y - 4f, 366f, 62f).Wrapped().Localize(lines[i].TextId);
        }
        popup.AddButton("HelpOk", "popup_ok", popup.Close);
        return popup;
    }

    public void Show() => Open();
}
