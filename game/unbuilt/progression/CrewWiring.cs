using System.Collections;

/// <summary>Builds the crew and the ascend, once they exist.</summary>
internal static class CrewWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        yield break;
    }
}
