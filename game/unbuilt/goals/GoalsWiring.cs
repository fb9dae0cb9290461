using System.Collections;

/// <summary>Builds quests, calendar, achievements and events, once they exist.</summary>
internal static class GoalsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        yield break;
    }
}
