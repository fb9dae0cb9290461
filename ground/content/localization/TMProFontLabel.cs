/*
 * Copies the font held by the shared keeper onto one label, which callers can supply and whose
 * text they can write directly.
 */
using Engine;
using Quorvi.Localization.Support;

namespace Quorvi.Localization;

/// <summary>Gives a rich text the font that <see cref="TMProFontKeeper"/> holds for the current language.</summary>
public class TMProFontLabel : FontLabelBase
{
    /// <summary>
    /// While false, RefreshFont returns early, so a language change leaves this label's font alone.
    /// </summary>
    public bool canChangeFont = true;

    public void SetDisplay(Label _display) => Display = _display;

    public void SetLabelText(string text)
    {
        if (Display is { } label)
            label.Text = text;
    }

    protected override void RefreshFont()
    {
        if (!canChangeFont || Display is not { } label)
            return;
        Font? font = LocalizationManager.GetFontKeeper<TMProFontKeeper>(TMProFontKeeper.NameKey)?.Font;
        // Null means no keeper or no loaded font; the label then keeps its font.
        if (font != null && font != label.Font)
            label.Font = font;
    }
}
