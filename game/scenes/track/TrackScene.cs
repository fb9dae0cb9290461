using System.Collections;
using Engine;

/// <summary>The world of the race: road, sun, lights and sky. Its road brings up the interface scene.</summary>
internal static class TrackScene
{
    public static IEnumerator Build(Scene scene) => SceneFeatures.Build(new TrackParts(), Entrance, Road.Build, Sky.Build);

    /// <summary>Nobody gets here but through the loader.</summary>
    private static IEnumerator Entrance(TrackParts parts)
    {
        SceneObject.With<OpenLoader>();
        yield break;
    }
}
