using System.Collections;

/// <summary>Builds the cards, once they exist.</summary>
internal static class CardsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        yield break;
    }
}
