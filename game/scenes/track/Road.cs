using System.Collections;
using Engine;

/// <summary>Builds the endless road.</summary>
internal static class Road
{
    public static IEnumerator Build(TrackParts parts)
    {
        new SceneObject(nameof(OpenLoader)).Add<OpenLoader>();
        parts.Road = new SceneObject("Road").Add<ModuleTrackController>();
        yield break;
    }
}
