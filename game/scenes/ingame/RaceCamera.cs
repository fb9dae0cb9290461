using System.Collections;
using Engine;

/// <summary>Builds the camera that follows the race.</summary>
internal static class RaceCamera
{
    public static IEnumerator Build(IngameParts parts)
    {
        parts.Game.playerCamera = new SceneObject("RaceCamera").Transform;
        yield break;
    }
}
