using Engine;

namespace Quorvi.Localization;

/// <summary>A label that shows a text of the current language, or a literal text for as long as one is set.</summary>
public interface ILocalizedLabel : IFontLabel
{
    Label? Display { get; }

    LabelContent Content { get; }
}

/// <summary>The operations that the localized labels of all kinds have in common.</summary>
public static class LocalizedLabelOperations
{
    extension(ILocalizedLabel label)
    {
        /// <summary>The text as it is shown now.</summary>
        public string text => label.Display?.Text ?? "";

        /// <summary>Shows the text again. If <paramref name="clearExplicit"/> is true, the text with the label's id replaces a literal one.</summary>
        public void Refresh(bool clearExplicit)
        {
            if (clearExplicit)
                label.Content.IsExplicitlySet = false;
            label.Refresh();
        }

        public void Refresh(string id)
        {
            label.Content.IsExplicitlySet = false;
            label.Content.LocalizationId = id;
            label.Refresh();
        }

        public void Refresh(string id, params string[] locParams)
        {
            label.Content.LocalizationParams = locParams;
            label.Refresh(id);
        }

        public void RefreshParams(params string[] locParams) => label.Refresh(label.Content.LocalizationId, locParams);

        /// <summary>Shows a literal text. It stays until the label gets an id or arguments, or until <c>Refresh(clearExplicit: true)</c>.</summary>
        public void RefreshExplicit(string text)
        {
            label.Content.IsExplicitlySet = true;
            if (label.Display is { } display)
                display.Text = text;
        }

        public bool IsReferenceSizeMatched() => label.Content.IsReferenceSizeMatched(label.Display);

        public void MatchReferenceSizeToCurrent() => label.Content.MatchReferenceSize(label.Display);
    }

    /// <summary>Lets a label show a text in the player's language. Use it to put such a text on a screen.</summary>
    public static TMProLocalizedLabel Localize(this Label display, string id, params string[] locParams)
    {
        TMProLocalizedLabel label = display.Object.Get<TMProLocalizedLabel>() ?? display.Object.Add<TMProLocalizedLabel>();
        label.Refresh(id, locParams);
        return label;
    }
}
