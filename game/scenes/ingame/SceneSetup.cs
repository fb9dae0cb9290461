using System.Collections;
using Engine;

/// <summary>Adds the component with which the road bends the world.</summary>
internal static class SceneSetup
{
    public static IEnumerator Build(IngameParts parts)
    {
        SceneInitializer setup = SceneObject.With<SceneInitializer>();
        setup.worldController = setup.Object.Add<CurvedWorld>();
        // This controller only notes whether the window has the shape of a tall phone.
        SceneObject.With<IPhoneXController>();
        yield break;
    }
}
