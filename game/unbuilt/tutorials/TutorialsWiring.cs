using System.Collections;

/// <summary>Builds what leads a new player through the game, once they exist.</summary>
internal static class TutorialsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        yield break;
    }
}
