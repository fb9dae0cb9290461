namespace Quorvi.Localization;

/// <summary>Gives a text that stands in the world the font of the language.</summary>
public class TMFontLabel : FontLabelBase
{
    public bool canChangeFont = true;

    protected override void RefreshFont()
    {
        if (canChangeFont)
            UsePlainFont();
    }
}
