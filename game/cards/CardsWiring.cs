using System.Collections;

/// <summary>Builds the opening of boxes, and the screens of the cards.</summary>
internal static class CardsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        parts.Game.boxController = CardBoxController.Build(parts.Shows);
        yield break;
    }
}
