using System.Collections;

/// <summary>Builds leagues and tournaments, once they exist.</summary>
internal static class TournamentsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        yield break;
    }
}
