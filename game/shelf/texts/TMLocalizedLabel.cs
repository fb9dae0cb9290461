namespace Quorvi.Localization;

/// <summary>A text in the player's language, with the font of the language.</summary>
public class TMLocalizedLabel : TMFontLabel, ILocalizedLabel
{
    public LabelContent Content { get; } = new();

    public override void Refresh()
    {
        base.Refresh();
        Content.Show(Display);
    }
}
