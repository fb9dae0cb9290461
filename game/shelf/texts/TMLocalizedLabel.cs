namespace Quorvi.Localization;

/// <summary>A text that stands in the world, in the player's language.</summary>
public class TMLocalizedLabel : TMFontLabel, ILocalizedLabel
{
    public LabelContent Content { get; } = new();

    public override void Refresh()
    {
        base.Refresh();
        Content.Show(Display);
    }
}
