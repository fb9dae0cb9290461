using System.Collections;

/// <summary>Builds the skills and their buttons, once they exist.</summary>
internal static class SkillsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        yield break;
    }
}
