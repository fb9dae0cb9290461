using Engine;

namespace Quorvi.Localization;

/// <summary>The base of all components that give a label the font of the current language.</summary>
public abstract class FontLabelBase : Component, IFontLabel
{
    private Label? display;

    /// <summary>The label that shows the text: by default, the label on the same object.</summary>
    public Label? Display
    {
        get => display ??= Object.Get<Label>();
        set => display = value;
    }

    public virtual void Refresh() => RefreshFont();

    public virtual Transform GetTransform() => Transform;

    protected abstract void RefreshFont();

    /// <summary>Refreshes at once, because a label that is created within a frame is drawn in that frame, before <see cref="OnStart"/>.</summary>
    protected override void OnCreated() => Refresh();

    protected override void OnStart() => Refresh();

    /// <summary>Sets the font of plain labels: that of the current language, or the built-in one.</summary>
    protected void UsePlainFont()
    {
        if (Display is { } label && label.Font != LocalizationManager.CurrentFont)
            label.Font = LocalizationManager.CurrentFont;
    }
}
