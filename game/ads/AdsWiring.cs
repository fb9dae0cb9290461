using System.Collections;

/// <summary>Builds the windows that only ads need.</summary>
internal static class AdsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        parts.Gui.ageMenu = AgeTaggingMenu.Build(parts.Popups);
        parts.Gui.Object.Add<AgeQuestion>().menu = parts.Gui.ageMenu;
        yield break;
    }
}
