using System.Collections;
using System.Numerics;
using Engine;
using Quorvi;

/// <summary>Builds the camera of the race: a mount that moves and turns, and inside the mount a lens that can shake.</summary>
internal static class RaceCamera
{
    /// <summary>The camera goes along with most of a lane change, not all of it: the car moves on the screen, too.</summary>
    private const float Share = 0.82f;

    public static IEnumerator Build(IngameParts parts)
    {
        SceneObject mount = new("RaceCamera");
        SceneObject lens = new("Lens", mount.Transform);
        Camera camera = lens.Add<Camera>();
        lens.Add<CriticalShake>();
        // The view for culling needs no margin, because the renderer already considers the bend of the world.
        CullingFovExpander margin = lens.Add<CullingFovExpander>();
        margin.settings = [new FovSettings(Quality.High, 0f, 0f, 0f)];
        margin.worldController = World.One<CurvedWorld>();
        mount.Add<MainCam>().cam = camera;

        FollowedPoint point = SceneObject.With<FollowedPoint>(parts.Player.Transform);
        point.lane = parts.Player.carParent!;
        point.share = Share;

        CameraManager manager = mount.Add<CameraManager>();
        manager.positionController = mount.Add<CameraPositionController>();
        manager.positionController.targetCamera = camera;
        manager.positionController.carController = parts.Player;
        manager.rotationController = mount.Add<CameraRotationController>();
        manager.rotationController.targetCamera = camera;
        manager.frames =
        [
            Frame(CameraManager.GamePlayFrame, point.Transform, new Vector3(0f, 4.6f, -12.2f), new Vector3(0f, CameraManager.RaceHeightNarrow, 9f)),
            Frame(CameraManager.MenuFrame, point.Transform, new Vector3(0f, 3.25f, -17.9f), new Vector3(0f, 0f, -9.3f)),
        ];
        parts.Flight = CameraFlight.Create(camera, manager.positionController);
        AddDroplets(lens);
        parts.Player.mainCamera = camera;
        parts.Game.playerCamera = mount.Transform;
        parts.Camera = manager;
        yield break;
    }

    /// <summary>Rain also falls on the lens.</summary>
    private static void AddDroplets(SceneObject lens)
    {
        DropletSpawner droplets = lens.Add<DropletSpawner>();
        droplets.nitro = static () => NitroPanel.instance.nitroAmount;
        droplets.dropletParent = new SceneObject("Droplets", lens.Transform).Transform;
        // Sprites fade right in front of the camera. So the drops are farther away, and larger to make up for it.
        droplets.dropletParent.LocalScale = new Vector3(7f);
        droplets.dropletPrefab = new Template<Sprite>("Droplet", static parent =>
        {
            Sprite drop = new SceneObject("Droplet", parent).Add<Sprite>();
            drop.Bends = false;
            drop.Color = Color.Hex(0xdcecff, 0.2f);
            return drop;
        });
        if (Weather.instance is { } weather)
            weather.dropletSpawner = droplets;
        droplets.StopDroplet();
    }

    private static Frame Frame(string name, Transform target, Vector3 distance, Vector3 lookAt) => new()
    {
        name = name,
        rotationTarget = target,
        positionTargetNormal = target,
        positionTargetFast = target,
        distance = distance,
        targetOffset = lookAt,
    };
}
