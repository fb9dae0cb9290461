using System.Collections;

/// <summary>Builds what saves power while nobody plays.</summary>
internal static class EcoMode
{
    public static IEnumerator Build(IngameParts parts)
    {
        BatterySavingController.Build(parts.OverRace);
        yield break;
    }
}
