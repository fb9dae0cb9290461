namespace Quorvi.Localization;

/// <summary>Gives a plain text the font of the language, unless <see cref="canChangeFont"/> is false.</summary>
public class TMFontLabel : FontLabelBase
{
    public bool canChangeFont = true;

    protected override void RefreshFont()
    {
        if (canChangeFont)
            UsePlainFont();
    }
}
