/*
 * Builds a small stage 700 units below the origin, with its own road, a holder for the car, a beam
 * of light and a camera that draws into a render texture. Two clips move the holder: Drive begins
 * at the start and loops, and the TakeOff trigger plays the other. The finished stage is switched
 * off and handed over as parts.AscendShowcase, so it must be made active before it is shown.
 */
using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Builds the small scene that the windows about ascends show as a picture.</summary>
internal static class Showcases
{
    private const int AscendLayer = 12;

    private static readonly Vector3 ascendPlace = new(0f, -700f, 0f);

    public static IEnumerator Build(IngameParts parts)
    {
        MenuAnimPrefabAscendScript ascend = new SceneObject("AscendShowcase").Add<MenuAnimPrefabAscendScript>();
        ascend.Transform.Position = ascendPlace;
        OpenRoad.Create(ascend.Transform).scenery = "fields";
        ascend.playerHolder = new SceneObject("PlayerHolder", ascend.Transform).Transform;
        // The first vector is local to the stage, but the target is a world point, so only the
        // target has ascendPlace added.
        Camera camera = Eye(ascend.Transform, new Vector3(1.5f, 2.5f, -8.8f), ascendPlace + new Vector3(-0.35f, 1.15f, 4f));
        Sprite beam = new SceneObject("Beam", ascend.Transform).Add<Sprite>();
        beam.Size = new Vector2(90f, 90f);
        beam.Bends = false;
        beam.Color = Color.Clear;
        beam.Transform.LocalPosition = new Vector3(-23f, 16f, 140f);

        // The car bobs while it drives. At take-off it first falls back a little, and then speeds off into the sun.
        Animator animator = ascend.Object.Add<Animator>();
        animator.Unscaled = true;
        animator.Add(new Clip("Drive", 2f, loops: true)
            .Track(new Curve(0f, 0f, 0.5f, 0.03f, 1f, 0f, 1.5f, 0.02f, 2f, 0f), y => ascend.playerHolder.LocalPosition = new Vector3(0f, y, 0f))
            .Track(Curve.Linear(0f, 0f, 2f), x => ascend.playerHolder.LocalEulerAngles = new Vector3(x, 0f, 0f)));
        // Curves are pairs of time and value: the car is at -0.7 after 0.4 seconds, at 6 after 0.8
        // and at 130 after 1.8, just short of the beam at 140.
        animator.Add(new Clip(MenuAnimPrefabAscendScript.TakeOff, 1.8f)
            .Track(new Curve(0f, 0f, 0.4f, -0.7f, 0.8f, 6f, 1.8f, 130f), z => ascend.playerHolder.LocalPosition = new Vector3(0f, 0f, z))
            .Track(new Curve(0f, 0f, 0.35f, 2.5f, 0.7f, -4f, 1.5f, 0f, 1.8f, 0f), x => ascend.playerHolder.LocalEulerAngles = new Vector3(x, 0f, 0f))
            .Track(new Curve(0f, 0f, 0.6f, 0.3f, 1.8f, 1f), a => beam.Color = Color.Hex(0xffe9a8, a)));
        animator.OnTrigger(MenuAnimPrefabAscendScript.TakeOff, MenuAnimPrefabAscendScript.TakeOff);
        ascend.Object.Add<PlayAtStart>().clip = "Drive";
        // This reaches only children that exist by now. Anything put into playerHolder later needs
        // the same layer, or the camera's mask leaves it out.
        LayerHelper.SetLayerRecursively(ascend.Object, AscendLayer);
        camera.LayerMask = 1 << AscendLayer;
        ascend.Object.Active = false;
        parts.AscendShowcase = ascend;

        GlobalRenderTexture pictures = SceneObject.With<GlobalRenderTexture>();
        pictures.renderTextures = [new RenderTextureData { camera = camera, maxSize = 1024 }];
        yield break;
    }

    /// <summary>
    /// The parent must already be in place, because its world position is read once for the
    /// shadows.
    /// </summary>
    private static Camera Eye(Transform parent, Vector3 at, Vector3 target)
    {
        Camera camera = new SceneObject("Eye", parent).Add<Camera>();
        camera.Transform.LocalPosition = at;
        camera.Transform.LookAt(target);
        camera.FieldOfView = 38f;
        camera.Light = Daylights.Golden;
        camera.ShadowCentre = parent.Position;
        return camera;
    }
}
