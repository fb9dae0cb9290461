using System.Numerics;
using Engine;

/// <summary>One piece of the road: asphalt, markings and the scenery beside it.</summary>
public sealed class RoadPiece : Component
{
    private const int MostMovers = 4;
    private const float SimpleGlowReach = 90f;

    /// <summary>Metres between the player and the end of a tunnel at which the light there begins to fade.</summary>
    private const float ExitLightFades = 60f;

    private static Mesh? farRoad;

    private readonly MeshRenderer[] movers = new MeshRenderer[MostMovers];
    private readonly Vector3[] turns = new Vector3[MostMovers];
    private MeshRenderer? asphalt;
    private MeshRenderer ground = null!;
    private MeshRenderer roadside = null!;
    private MeshRenderer lights = null!;
    private MeshRenderer glow = null!;
    private SceneObject gate = null!;
    private int moverCount;

    /// <summary>Beyond this distance the simple meshes are drawn.</summary>
    public static float FarFrom { get; set; } = 170f;

    /// <summary>The present scenery of the piece.</summary>
    public Scenery? Scenery { get; private set; }

    /// <summary>The darkness at which this piece's lamps turn on. The value differs, so that pieces light up one after another.</summary>
    public float LampsFrom { get; set; } = 0.4f;

    /// <summary>Builds a piece with all its parts.</summary>
    public static RoadPiece Create(string name, int variant, Transform? parent = null)
    {
        RoadPiece piece = new SceneObject(name, parent).Add<RoadPiece>();
        if (Renderer.IsDrawing)
        {
            piece.asphalt = Part("Asphalt", piece.Transform, RoadMaterials.Asphalt, castsShadow: false);
            piece.asphalt.Mesh = RoadSurface.BuildRoad(variant);
            piece.asphalt.FarMesh = farRoad ??= RoadSurface.BuildFarRoad();
            Part("Markings", piece.Transform, RoadMaterials.Markings, castsShadow: false).Mesh = RoadSurface.BuildMarkings(variant);
        }
        piece.ground = Part("Ground", piece.Transform, Material.World, castsShadow: false);
        piece.roadside = Part("Roadside", piece.Transform, Material.World);
        piece.lights = Part("Lights", piece.Transform, RoadMaterials.Lights, castsShadow: false);
        piece.glow = Part("Glow", piece.Transform, RoadMaterials.Glow, castsShadow: false);
        for (int i = 0; i < MostMovers; i++)
        {
            piece.movers[i] = Part("Mover", piece.Transform, Material.World);
            piece.movers[i].Object.Active = false;
        }
        piece.gate = new SceneObject("Gate", piece.Transform);
        piece.gate.Add<Box>().Size = new Vector3(20f, 10f, 6f);
        piece.gate.Active = false;
        piece.LampsFrom = 0.32f + (0.04f * (variant % 5));
        return piece;
    }

    /// <summary>Gives the piece a scenery.</summary>
    /// <param name="look">The meshes; null if nothing is drawn.</param>
    /// <param name="gateTag">The tag of a tunnel's entrance or exit; empty for a piece without them.</param>
    public void Wear(Scenery scenery, RoadsideLook? look, string gateTag = "")
    {
        Scenery = scenery;
        gate.Tag = gateTag;
        gate.Active = gateTag.Length > 0;
        gate.Transform.LocalPosition = new Vector3(0f, 2f, gateTag == TunnelTrigger.exitTag ? RoadSurface.Length - 2f : 2f);
        ground.Mesh = look?.Ground;
        roadside.Mesh = look?.Near;
        roadside.FarMesh = look?.Far;
        lights.Mesh = look?.Lights;
        lights.FarMesh = look?.FarLights;
        glow.Mesh = look?.Glow;
        moverCount = System.Math.Min(look?.Movers.Length ?? 0, MostMovers);
        for (int i = 0; i < MostMovers; i++)
        {
            movers[i].Object.Active = i < moverCount;
            if (i >= moverCount)
                continue;
            RoadsideMover mover = look!.Movers[i];
            movers[i].Mesh = mover.Mesh;
            movers[i].Transform.LocalPosition = mover.Place;
            turns[i] = mover.DegreesPerSecond;
        }
        ShowLamps();
    }

    protected override void OnStep()
    {
        roadside.FarFrom = FarFrom;
        asphalt?.FarFrom = FarFrom;
        lights.FarFrom = FarFrom;
        ShowLamps();
        for (int i = 0; i < moverCount; i++)
        {
            if (movers[i].IsVisible)
                movers[i].Transform.LocalEulerAngles += turns[i] * Clock.DeltaTime;
        }
    }

    private static MeshRenderer Part(string name, Transform parent, Material material, bool castsShadow = true)
    {
        MeshRenderer part = new SceneObject(name, parent).Add<MeshRenderer>();
        part.Material = material;
        part.CastsShadow = castsShadow;
        return part;
    }

    private void ShowLamps()
    {
        bool on = NightLights.Level > LampsFrom || Scenery?.Name == Scenery.Tunnel;
        lights.Enabled = on;
        // At low quality, halos far ahead are left out.
        bool isNear = ShaderGlobals.MaximumDetail > (int)Quality.Low || Transform.Position.Z - Bend.Origin < SimpleGlowReach;
        glow.Enabled = on && isNear;
        glow.Tint = Color.White.Fade(gate.Tag == TunnelTrigger.exitTag ? ExitLight() : 1f);
    }

    /// <summary>
    /// How bright the light at the end of a tunnel is, from 0 to 1. It fades while the player comes near. Otherwise it would fill the screen just
    /// before the camera passes it.
    /// </summary>
    private float ExitLight()
    {
        if (ModuleTrackController.instance is not { } road || !Life.Alive(road.player))
            return 1f;
        float left = Transform.Position.Z + RoadSurface.Length - road.player.Position.Z;
        return System.Math.Clamp(left / ExitLightFades, 0f, 1f);
    }
}
