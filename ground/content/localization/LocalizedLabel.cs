namespace Quorvi.Localization;

/// <summary>A plain text of the interface in the player's language.</summary>
public class LocalizedLabel : FontLabel, ILocalizedLabel
{
    public LabelContent Content { get; } = new();

    public override void Refresh()
    {
        base.Refresh();
        Content.Show(Display);
    }
}
