using Engine;

/// <summary>Sets the font of the language for a text that stands in the world, but only when Refresh is called.</summary>
public class FontLabelMesh : Component
{
    private Label? display;

    public Label? Display
    {
        get => display ??= Object.Get<Label>();
        set => display = value;
    }

    public virtual void Refresh()
    {
        if (Display is { } label && label.Font != Quorvi.Localization.LocalizationManager.CurrentFont)
            label.Font = Quorvi.Localization.LocalizationManager.CurrentFont;
    }
}
