namespace Quorvi.Localization;

/// <summary>A rich text in the player's language.</summary>
public class TMProLocalizedLabel : TMProFontLabel, ILocalizedLabel
{
    public LabelContent Content { get; } = new();

    public override void Refresh()
    {
        base.Refresh();
        Content.Show(Display);
    }
}
