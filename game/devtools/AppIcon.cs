/*
 * Registers a scene that Build sets up in one pass without waiting: a golden light, one car turned
 * by 12 degrees, a straight road in a single mesh, and the camera that looks at them.
 */
using System.Collections;
using System.Numerics;
using Engine;

/// <summary>
/// The picture of the game's icon: run with "--scene AppIcon --size 512x512 --shot icon.png". The icon files for Windows and macOS are in
/// game/publish.
/// </summary>
internal static class AppIcon
{
    public const string SceneName = "AppIcon";

    public static void Register() => Scenes.Register(SceneName, Build);

    private static IEnumerator Build(Scene scene)
    {
        Lighting.Now = Daylights.Golden with { VisibleSun = new Vector3(-0.3f, 0.13f, 1f), FogDensity = 0.004f };
        Car car = Car.Create("Car", CarModels.Get("Thunderjaw", 0));
        car.Transform.EulerAngles = new Vector3(0f, 12f, 0f);

        // Paint colours the boxes added after it, so each change of colour must stay ahead of its
        // own boxes.
        var road = new MeshBuilder { Paint = 0x70606a };
        road.Box(new Vector3(0f, -0.5f, 150f), new Vector3(14f, 1f, 340f));
        road.Paint = 0xf4ead8;
        for (float z = -3f; z < 200f; z += 9f)
        {
            road.Box(new Vector3(-3.4f, 0.01f, z), new Vector3(0.3f, 0.02f, 3.6f));
            road.Box(new Vector3(3.4f, 0.01f, z), new Vector3(0.3f, 0.02f, 3.6f));
        }
        road.Paint = 0x8fb23c;
        // The top of the grass lies at -0.1 and that of the road at 0, so the road covers it where
        // they overlap.
        road.Box(new Vector3(0f, -0.6f, 150f), new Vector3(400f, 1f, 340f));
        MeshRenderer ground = new SceneObject("Ground").Add<MeshRenderer>();
        ground.Mesh = road.Build("icon ground");

        Camera camera = SceneObject.With<Camera>();
        camera.FieldOfView = 34f;
        camera.ShadowReach = 14f;
        camera.ShadowCentre = Vector3.Zero;
        camera.Transform.Position = new Vector3(0.3f, 1.9f, -8f);
        camera.Transform.LookAt(new Vector3(0f, 1.15f, 0f));
        // Nothing here waits, but an iterator method needs at least one yield to compile.
        yield break;
    }
}
