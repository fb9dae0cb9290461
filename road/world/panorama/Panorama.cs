/*
 * Keeps a landscape and a sky in front of the player, as children of one transform that follows
 * the player's Z. Create makes the renderers, with the land and ridges still empty; OnStep asks
 * the road which scenery lies ahead and passes its name to Wear. Wear has PanoramaBuilder make the
 * meshes on a worker and puts them on when a step finds the task done. The ridge materials are
 * static and written from two places: OnStep sets their colour, Wear their fog.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

/// <summary>The far landscape and the sky, which move with the player. The landscape changes while a tunnel or a fade hides it.</summary>
[StepOrder(-40)]
public sealed class Panorama : Component
{
    private const int Clouds = 8;
    private const int Balloons = 2;
    private const int Birds = 5;

    /// <summary>The share of haze on each ridge. Some sceneries add more.</summary>
    private static readonly float[] haze = [0.3f, 0.45f, 0.58f];

    /// <summary>
    /// Static fields are set from top to bottom, so this must stay below haze. Each ridge needs a
    /// material of its own, because Wear gives each a different fog.
    /// </summary>
    private static readonly Material[] ridgeMaterials = System.Array.ConvertAll(haze, static share => new Material("ridge") { Bends = false, FixedFog = share });

    private static readonly Material cloudMaterial = new("clouds") { Bends = false, FixedFog = 0.16f };
    private static readonly Material airMaterial = new("in the air") { Bends = false, FixedFog = 0.12f };

    private readonly Dictionary<string, Task<PanoramaLook>> looks = [];
    private readonly List<Drifter> drifters = [];
    private readonly MeshRenderer[] ridges = new MeshRenderer[PanoramaBuilder.Ridges];
    private MeshRenderer land = null!;
    private string worn = "";

    /// <summary>The brightness of the far landscape in the present weather.</summary>
    public WeatherMaterial Light { get; } = new();

    public static Panorama Create()
    {
        Panorama panorama = SceneObject.With<Panorama>();
        panorama.land = panorama.Part("Land", Material.World);
        for (int i = 0; i < panorama.ridges.Length; i++)
            panorama.ridges[i] = panorama.Part("Ridge", ridgeMaterials[i]);
        if (Renderer.IsDrawing)
            panorama.FillSky();
        return panorama;
    }

    protected override void OnStep()
    {
        if (ModuleTrackController.instance is not { } road || !Life.Alive(road.player))
            return;
        // Only Z is followed, so the local Z of a child is its distance ahead of the player.
        // Drifter.Move relies on that.
        Transform.Position = new Vector3(0f, 0f, road.player.Position.Z);
        Wear(road.Ahead()?.Name ?? "");
        float bright = 0.5f + (0.5f * Light.Brightness);
        foreach (Material ridge in ridgeMaterials)
            ridge.Color = new Color(bright, bright, bright);
        bool all = ShaderGlobals.MaximumDetail > (int)Quality.Low;
        for (int i = 0; i < drifters.Count; i++)
        {
            // At low quality the odd places in the list are hidden, which leaves 8 of the 15
            // objects. Hidden ones still move, so they are not behind when shown again.
            drifters[i].Show(all || i % 2 == 0);
            drifters[i].Move();
        }
    }

    private void Wear(string scenery)
    {
        if (scenery.Length == 0 || scenery == worn || !Renderer.IsDrawing)
            return;
        if (!looks.TryGetValue(scenery, out Task<PanoramaLook>? task))
            looks[scenery] = task = Build(Scenery.Get(scenery));
        // While the worker builds, the old landscape stays on and the next step tries again, as
        // worn is unchanged. With a clock moved by hand the code goes on, and task.Result blocks
        // until the meshes exist.
        if (!task.IsCompleted && !Clock.IsByHand)
            return;
        worn = scenery;
        land.Mesh = task.Result.Land;
        for (int i = 0; i < ridges.Length; i++)
        {
            ridges[i].Mesh = task.Result.Ridges[i];
            // Moves the fog from the ridge's own share towards 0.95: from 0.3, a Haze of 0.5 gives
            // 0.625 and 1 gives 0.95. Starting from haze, not from the present fog, keeps changes
            // of scenery from adding up.
            ridgeMaterials[i].FixedFog = haze[i] + ((0.95f - haze[i]) * task.Result.Haze);
        }
    }

    private static Task<PanoramaLook> Build(Scenery scenery) => Workers.Run(() => PanoramaBuilder.Build(scenery));

    private void FillSky()
    {
        var dice = new Random(5);
        for (int i = 0; i < Clouds; i++)
        {
            Transform cloud = Add("Cloud", SkyThings.Cloud(i), cloudMaterial, new Vector3(-620f + (i * 160f) + (dice.NextSingle() * 60f), 130f + (dice.NextSingle() * 260f), 1300f));
            drifters.Add(new Drifter(cloud, new Vector3(3f + (i % 3), 0f, 0f), new Vector3(700f, 0f, 0f), 0f));
        }
        for (int i = 0; i < Balloons; i++)
        {
            Transform balloon = Add("Balloon", SkyThings.Balloon(i), airMaterial, new Vector3(i == 0 ? 34f : -62f, 66f + (i * 26f), 330f + (i * 150f)));
            drifters.Add(new Drifter(balloon, new Vector3(0.5f, 0f, -2.2f), new Vector3(160f, 0f, 560f), 3f));
        }
        Mesh bird = SkyThings.Bird();
        for (int i = 0; i < Birds; i++)
        {
            Transform wings = Add("Bird", bird, airMaterial, new Vector3(-50f + (i * 7f), 42f + (i % 2 * 3f), 150f + (i * 6f)));
            drifters.Add(new Drifter(wings, new Vector3(5f, 0.2f, 2f), new Vector3(130f, 30f, 330f), 0f) { Beat = 7f + i });
        }
    }

    private Transform Add(string name, Mesh mesh, Material material, Vector3 place)
    {
        MeshRenderer part = Part(name, material);
        part.Mesh = mesh;
        part.Transform.LocalPosition = place;
        return part.Transform;
    }

    private MeshRenderer Part(string name, Material material)
    {
        MeshRenderer part = new SceneObject(name, Transform).Add<MeshRenderer>();
        part.Material = material;
        part.CastsShadow = false;
        part.IsMirrored = false;
        return part;
    }

    /// <summary>A cloud, balloon or bird that moves through its part of the sky, and comes in again on the other side.</summary>
    private sealed class Drifter(Transform thing, Vector3 speed, Vector3 reach, float bob)
    {
        private readonly Vector3 home = thing.LocalPosition;
        private Vector3 at = thing.LocalPosition;

        /// <summary>Wing beats, as radians a second.</summary>
        public float Beat { get; init; }

        public void Show(bool show)
        {
            if (thing.Object.Active != show)
                thing.Object.Active = show;
        }

        public void Move()
        {
            float passed = Clock.DeltaTime;
            at += speed * passed;
            // Taking off the whole width keeps the overshoot: a cloud at 701 goes on at -699. Only
            // the right edge wraps, so speeds in X must not be negative.
            if (reach.X > 0f && at.X > reach.X)
                at.X -= 2f * reach.X;
            // Balloons come nearer until 110 and start again at 560. Birds fly away until 330 and
            // start again at 120, which is above 110 so that this test does not catch them.
            if (reach.Z > 0f && at.Z < 110f)
                at.Z = reach.Z;
            if (reach.Z > 0f && at.Z > reach.Z)
                at.Z = 120f;
            if (reach.Y > 0f && at.Y > home.Y + reach.Y)
                at.Y = home.Y;
            // The swing goes into the shown place only; added to the field, it would pile up from
            // step to step.
            thing.LocalPosition = at with { Y = at.Y + (bob * (float)Math.Sin(Clock.TimeAsDouble * 0.4)) };
            // The scale runs from -0.55 to 1.25; below 0 the wings point down.
            if (Beat > 0f)
                thing.LocalScale = new Vector3(1f, 0.35f + (0.9f * (float)Math.Sin(Clock.TimeAsDouble * Beat)), 1f);
        }
    }
}
