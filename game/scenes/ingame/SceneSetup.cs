using System.Collections;
using Engine;

/// <summary>Builds what joins this scene to the track: the bend of the world, and the sun's angles.</summary>
internal static class SceneSetup
{
    public static IEnumerator Build(IngameParts parts)
    {
        SceneInitializer setup = SceneObject.With<SceneInitializer>();
        setup.worldController = setup.Object.Add<CurvedWorld>();
        // Tall windows count as such, but none has a notch to draw around.
        SceneObject.With<IPhoneXController>();
        yield break;
    }
}
