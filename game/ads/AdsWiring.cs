using System.Collections;

/// <summary>Builds the window that asks for the player's age, which limits the ads.</summary>
internal static class AdsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        parts.Gui.ageMenu = AgeTaggingMenu.Build(parts.Popups);
        parts.Gui.Object.Add<AgeQuestion>().menu = parts.Gui.ageMenu;
        yield break;
    }
}
