/*
 * Lays out the help as a column of rows, each an icon tile with a text beside it, above one button
 * that closes the popup.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class HelpPane
{
    /// <summary>
    /// Shown from top to bottom in this order; the popup's height follows from the number of
    /// entries.
    /// </summary>
    private static readonly (string Icon, TileColor Color, string TextId)[] lines =
    [
        ("car-profile", TileColor.Coral, "help_overtake"),
        ("hand-tap", TileColor.Ice, "help_tap"),
        ("engine", TileColor.Mint, "help_upgrade"),
        ("star", TileColor.Amber, "help_milestone"),
        ("skull", TileColor.Violet, "help_boss"),
        ("moon-stars", TileColor.Blue, "help_away"),
    ];

    public static HelpPane Build(Transform parent)
    {
        const float Step = 74f;
        // Six rows of 74 and 140 for title and button make 584. The last row starts at 418 and the
        // button's top is at 510, so they stay apart.
        var popup = Make<HelpPane>(parent, 480f, (lines.Length * Step) + 140f);
        Transform inside = popup.frame.Frame.Transform;
        popup.frame.Title.Localize("help_title");
        for (int i = 0; i < lines.Length; i++)
        {
            float y = 48f + (i * Step);
            IconTile.Create(inside, lines[i].Icon, lines[i].Color).At(22f, y, 54f, 54f);
            Label text = Texts.Add(inside, "", Look.Body).At(92f, y - 4f, 366f, 62f);
            text.Wraps = true;
            text.Localize(lines[i].TextId);
        }
        ActionButton ok = ActionButton.Create(inside, "HelpOk", "", ButtonKind.Main).Held(Align.Bottom, 0f, 20f, 200f, 54f);
        ok.Label.Localize("popup_ok");
        ok.Clicked += popup.Close;
        return popup;
    }
}
