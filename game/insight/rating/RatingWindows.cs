using System.Collections;

/// <summary>Builds the two windows that ask for a rating.</summary>
internal static class RatingWindows
{
    public static IEnumerator Build(IngameParts parts)
    {
        parts.Gui.rater = RaterWindow.Create(parts.Popups);
        yield return null;
        parts.Gui.rater2 = RaterWindow2.Create(parts.Popups);
    }
}
