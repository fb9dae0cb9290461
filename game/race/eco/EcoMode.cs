using System.Collections;

/// <summary>Builds the eco mode, which saves power while the player does nothing.</summary>
internal static class EcoMode
{
    public static IEnumerator Build(IngameParts parts)
    {
        BatterySavingController.Build(parts.OverRace);
        yield break;
    }
}
