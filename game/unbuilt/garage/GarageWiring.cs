using System.Collections;

/// <summary>Builds the garage, once there is one.</summary>
internal static class GarageWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        yield break;
    }
}
