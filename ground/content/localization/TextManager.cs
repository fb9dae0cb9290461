using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>Puts inline icons into a rich text.</summary>
public class TextManager : Component
{
    public TMProLocalizedLabel? localize;

    /// <summary>Set this only if the label is on another object than this component. It isn't used if <see cref="localize"/> is set.</summary>
    public Label? text;

    public void SetText(string text)
    {
        if (Find())
            localize!.RefreshExplicit(text);
    }

    /// <summary>Shows a text in which the icon with this index replaces {0}.</summary>
    public void SetText(string text, int index)
    {
        if (Find())
            SetText(WithIcon(text, string.Create(CultureInfo.InvariantCulture, $"<sprite={index}>")));
    }

    public void SetText(string text, int index, int sizeChange)
    {
        if (Find())
            SetText(WithIcon(text, string.Create(CultureInfo.InvariantCulture, $"<size={sizeChange}><sprite={index}></size>")));
    }

    public void SetText(string text, Color color)
    {
        if (Paint(color))
            SetText(text);
    }

    public void SetText(string text, Color color, int index)
    {
        if (Paint(color))
            SetText(text, index);
    }

    public void SetText(string text, Color color, int index, int sizeChange)
    {
        if (Paint(color))
            SetText(text, index, sizeChange);
    }

    protected override void OnCreated() => Find();

    protected override void OnStart() => Find();

    private static string WithIcon(string pattern, string icon) => string.Format(CultureInfo.InvariantCulture, pattern, icon);

    private bool Paint(Color color)
    {
        if (!Find())
            return false;
        if (localize!.Display is { } display)
            display.Color = color;
        return true;
    }

    private bool Find()
    {
        localize ??= (text?.Object ?? Object).Get<TMProLocalizedLabel>();
        return localize != null;
    }
}
