using System.Collections;
using Engine;

/// <summary>The world of the race: road, sun, lights and sky. The road then loads the <see cref="IngameScene"/>.</summary>
internal static class TrackScene
{
    public static IEnumerator Build(Scene scene) => SceneFeatures.Build(new TrackParts(), Entrance, Road.Build, Sky.Build);

    /// <summary>Goes to the loader first if it hasn't run yet, unless <see cref="GameScenes.Open"/> was told to open a scene directly.</summary>
    private static IEnumerator Entrance(TrackParts parts)
    {
        SceneObject.With<OpenLoader>();
        yield break;
    }
}
