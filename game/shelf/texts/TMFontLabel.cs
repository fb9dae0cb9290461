namespace Quorvi.Localization;

/// <summary>Sets the font of the language for a text that stands in the world.</summary>
public class TMFontLabel : FontLabelBase
{
    public bool canChangeFont = true;

    protected override void RefreshFont()
    {
        if (canChangeFont)
            UsePlainFont();
    }
}
