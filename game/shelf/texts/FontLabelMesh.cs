using Engine;

/// <summary>Gives a text the font of the language each time Refresh is called.</summary>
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
