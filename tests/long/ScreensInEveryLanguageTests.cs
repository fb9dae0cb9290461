using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>Looks at every label of the loader and the race, also on windows that are closed, in each language that ships.</summary>
public sealed class ScreensInEveryLanguageTests : GameTest
{
    /// <summary>A text may shrink to fit its place, but not further than this.</summary>
    private const float LeastShare = 0.62f;

    /// <summary>The least distance between a text with its outline and the edge of the screen.</summary>
    private const float EdgeAir = 4f;

    public static TheoryData<string> Languages() => new(LocalizationManager.GetAllDefinedLanguages());

    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryTextIsThereAndHasRoom(string language)
    {
        LocalizationManager.SwitchTo(language);
        var faults = new List<string>();
        foreach ((string? first, string last) in new[] { (null, SceneNames.Loader), (SceneNames.Track, SceneNames.Ingame) })
        {
            GameScenes.Open(first);
            Assert.True(Headless.Run(30, () => Scenes.IsLoaded(last)), Log.LastError);
            Headless.Frames(2);
            LocalizationManager.RefreshLabels();
            faults.AddRange(World.All<Label>().Select(Fault).OfType<string>());
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Describes the fault of a text as it is shown; null if it has none.</summary>
    internal static string? Fault(Label label)
    {
        if (label.Text.StartsWith('#'))
            return $"{LocalizationUtils.GetPath(label.Object)}: {label.Text}";
        if (label.Object.ActiveInTree && IsCutByTheScreen(label))
            return $"{LocalizationUtils.GetPath(label.Object)}: '{label.Text}' reaches the edge of the screen";
        float share = label.ShownSize / label.FontSize;
        bool wide = label.Fit is not (LabelFit.Width or LabelFit.Both) && label.TextSize.X > label.Rect.Width + 1f;
        bool high = label.Fit is not (LabelFit.Height or LabelFit.Both) && label.TextSize.Y > label.Rect.Height * 1.1f;
        return wide || high || share < LeastShare
            ? $"{LocalizationUtils.GetPath(label.Object)}: '{label.Text}' takes {label.TextSize} at {share:0.00} of its size in {label.Rect.Size}"
            : null;
    }

    /// <summary>Whether a text touches or crosses the edge of the screen. Texts that scroll or are shifted sideways don't count.</summary>
    internal static bool IsCutByTheScreen(Label label)
    {
        RectTransform place = label.Rect;
        float left = place.Min.X + ((place.Width - label.TextSize.X) * ((int)label.Align % 3) / 2f) - (label.Outline / 2f);
        float from = place.ToWorld(new Vector3(left, place.Min.Y, 0f)).X;
        float to = place.ToWorld(new Vector3(left + label.TextSize.X + label.Outline, place.Min.Y, 0f)).X;
        return ((from < EdgeAir && to > 0f) || (from < Screen.UiSize.X && to > Screen.UiSize.X - EdgeAir)) && !Moves(label.Transform);
    }

    private static bool Moves(Transform? element) =>
        element != null && (element.Object.Get<ScrollView>() != null || element is RectTransform { Shift.X: not 0f } || Moves(element.Parent));
}
