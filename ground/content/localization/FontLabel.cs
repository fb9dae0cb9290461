namespace Quorvi.Localization;

/// <summary>Gives a plain text of the interface the font of the language.</summary>
public class FontLabel : FontLabelBase
{
    protected override void RefreshFont() => UsePlainFont();
}
