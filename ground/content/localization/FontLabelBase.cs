using Engine;

namespace Quorvi.Localization;

/// <summary>What the font labels of all kinds share: the text they drive, and when they bring it up to date.</summary>
public abstract class FontLabelBase : Component, IFontLabel
{
    private Label? display;

    /// <summary>The text that is driven; when nobody sets it, that of the same object.</summary>
    public Label? Display
    {
        get => display ??= Object.Get<Label>();
        set => display = value;
    }

    public virtual void Refresh() => RefreshFont();

    public virtual Transform GetTransform() => Transform;

    protected abstract void RefreshFont();

    /// <summary>A label that comes up within a frame is drawn in that frame, before its start step.</summary>
    protected override void OnCreated() => Refresh();

    protected override void OnStart() => Refresh();

    /// <summary>The rule of the plain labels: the current language's font, or the built-in one.</summary>
    protected void UsePlainFont()
    {
        if (Display is { } label && label.Font != LocalizationManager.CurrentFont)
            label.Font = LocalizationManager.CurrentFont;
    }
}
