using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Builds what covers the race for a moment: the fade between stages, and the boss's entrance.</summary>
internal static class Fades
{
    /// <summary>How the sun turns for each car, seen from behind and from the menu's place; two cars share the entry before them.</summary>
    private static readonly float[] behind = [0f, -6f, 5f, 0f, -9f, 7f, 0f, -4f, -9f, 6f, 0f, -10f, 0f, 0f, -7f];
    private static readonly float[] inMenu = [16f, 12f, 20f, 14f, 10f, 18f, 22f, 14f, 8f, 18f, 20f, 8f, 0f, 0f, 12f];

    public static IEnumerator Build(IngameParts parts)
    {
        Transform layer = parts.Layer("Fades");
        BlendController fades = layer.Object.Add<BlendController>();
        fades.blend = Backdrop.Create(layer);
        fades.blend.CatchesTaps = false;
        fades.blend.Object.Active = false;
        fades.title = Texts.OnRoad(layer, "", Look.Reward).Held(Align.Center, 0f, 60f, 500f, 80f);
        fades.title.Object.Active = false;
        fades.cameraManager = parts.Camera;
        fades.lightController = layer.Object.Add<LightController>();
        fades.lightController.rotationsBack = System.Array.ConvertAll(behind, static yaw => new Vector3(0f, yaw, 0f));
        fades.lightController.rotationsFront = System.Array.ConvertAll(inMenu, static yaw => new Vector3(-6f, yaw, 0f));
        fades.bossAnim = BossEntrance.Create(layer);
        parts.Game.blend = fades;
        yield break;
    }
}
