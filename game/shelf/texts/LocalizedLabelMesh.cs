/*
 * Looks up a text by its id and writes it to the label, after the base class has set the
 * language's font.
 */
using Quorvi.Localization;

/// <summary>A text in the player's language. After a change of the language, call Refresh.</summary>
public class LocalizedLabelMesh : FontLabelMesh
{
    public string localizationId = "";
    public string[] localizationParams = [];

    public string text
    {
        get => Display?.Text ?? "";
        set
        {
            if (Display is { } label)
                label.Text = value;
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        text = localizationParams.Length == 0 ? LocalizationManager.GetText(localizationId) : LocalizationManager.GetText(localizationId, localizationParams);
    }

    /// <summary>
    /// Keeps the parameters of an earlier call, so they are applied to the new id too.
    /// </summary>
    public void Refresh(string id)
    {
        localizationId = id;
        Refresh();
    }

    public void Refresh(string id, params string[] locParams)
    {
        // Stored first, because Refresh(id) builds the text at once.
        localizationParams = locParams;
        Refresh(id);
    }
}
