using System.Collections;

/// <summary>Builds guilds and friends, once they exist.</summary>
internal static class GuildsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        yield break;
    }
}
