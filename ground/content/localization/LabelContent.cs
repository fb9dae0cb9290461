using System;
using Engine;

namespace Quorvi.Localization;

/// <summary>What a localized label shows: a text by id with its arguments, unless a literal text is set.</summary>
public sealed class LabelContent
{
    /// <summary>Looks the id up in English first.</summary>
    public bool ForceEnglish { get; set; }

    /// <summary>Empty for a label that is not localized.</summary>
    public string LocalizationId { get; set; } = "";

    public string[] LocalizationParams { get; set; } = [];

    /// <summary>True while a literal text is shown. The id isn't looked up then.</summary>
    public bool IsExplicitlySet { get; set; }

    /// <summary>The size factor of the last entry shown.</summary>
    public float CurrentSizeMod { get; private set; } = 1f;

    /// <summary>The font size at a size factor of 1; by default, the label's original font size.</summary>
    public float? ReferenceSize { get; set; }

    internal void Show(Label? display)
    {
        if (display == null || IsExplicitlySet || LocalizationId.Length == 0)
            return;
        if (LocalizationManager.Get(LocalizationId, ForceEnglish) is not { } entry)
        {
            display.Text = LocalizationManager.Missing(LocalizationId);
            return;
        }
        ReferenceSize ??= display.FontSize;
        CurrentSizeMod = entry.SizeMod;
        // A label with AutoSize shrinks its text to fit. The factor only changes the size from which it starts.
        if (display.AutoSize)
            display.SizeMod = CurrentSizeMod;
        else
            display.FontSize = MathF.Floor(CurrentSizeMod * ReferenceSize.Value);
        display.Text = LocalizationParams.Length == 0 ? entry.Text : LocalizationManager.Format(entry, LocalizationParams);
    }

    internal bool IsReferenceSizeMatched(Label? display) =>
        display == null || display.AutoSize || display.FontSize == MathF.Floor((ReferenceSize ?? display.FontSize) * CurrentSizeMod);

    internal void MatchReferenceSize(Label? display)
    {
        if (display is { AutoSize: false })
            ReferenceSize = display.FontSize / CurrentSizeMod;
    }
}
