using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

/// <summary>The scenery beside one piece of road, as a few meshes.</summary>
public sealed record RoadsideLook(Mesh Ground, Mesh Near, Mesh Far, Mesh Lights, Mesh FarLights, Mesh Glow, RoadsideMover[] Movers);

/// <summary>A part of a piece that turns: the sails of a mill, the fans of a tunnel.</summary>
public readonly record struct RoadsideMover(Mesh Mesh, Vector3 Place, Vector3 DegreesPerSecond);

/// <summary>Builds the roadside of one piece. Any thread may build pieces, but only the main thread may call <see cref="Begin"/>.</summary>
public sealed partial class RoadsidePiece
{
    private const float Length = RoadSurface.Length;

    /// <summary>The borders between the ground's facets, in metres from the middle of the road.</summary>
    private static readonly float[] columnEdges = [RoadSurface.Edge, 9.6f, 12f, 16f, 22f, 30f, 42f, 60f, 85f, 120f, 170f, 230f];

    private static readonly Dictionary<(string Scenery, int Variant), Task<RoadsideLook>> begun = [];

    private readonly Scenery scenery;
    private readonly int variant;
    private readonly bool isFar;
    private readonly Random dice;
    private readonly MeshBuilder b = new();

    /// <summary>The ground, the sea and the pavement. They have no simpler mesh for the distance.</summary>
    private readonly MeshBuilder ground = new() { Smoothing = 0f };
    private readonly MeshBuilder lights = new();
    private readonly MeshBuilder glow = new() { TwoSided = true };
    private readonly List<RoadsideMover> movers = [];

    /// <summary>Circles (x, z, radius) where no plants may grow.</summary>
    private readonly List<Vector3> taken = [];

    private RoadsidePiece(Scenery scenery, int variant, bool isFar)
    {
        this.scenery = scenery;
        this.variant = variant;
        this.isFar = isFar;
        dice = new Random((scenery.Name.Length * 7919) + (scenery.Name[0] * 31) + variant);
    }

    /// <summary>Starts building a piece on another thread, unless that has already begun. The loader and the race use the same pieces.</summary>
    public static Task<RoadsideLook> Begin(Scenery scenery, int variant)
    {
        if (!begun.TryGetValue((scenery.Name, variant), out Task<RoadsideLook>? look))
            begun[(scenery.Name, variant)] = look = Workers.Run(() => Build(scenery, variant));
        return look;
    }

    public static RoadsideLook Build(Scenery scenery, int variant) => Build(scenery, variant, static piece => piece.Compose());

    /// <summary>Builds the entrance of a tunnel: a mountain in the style of the scenery before it.</summary>
    public static RoadsideLook BuildPortal(Scenery scenery) => Build(scenery, 0, static piece => piece.AddPortal());

    private static RoadsideLook Build(Scenery scenery, int variant, Action<RoadsidePiece> compose)
    {
        var near = new RoadsidePiece(scenery, variant, isFar: false);
        compose(near);
        var far = new RoadsidePiece(scenery, variant, isFar: true);
        compose(far);
        string name = $"{scenery.Name} {variant}";
        return new RoadsideLook(
            near.ground.Build(name + " ground"),
            near.b.Build(name),
            far.b.Build(name + " far"),
            near.lights.Build(name + " lights"),
            far.lights.Build(name + " far lights"),
            near.glow.Build(name + " glow"),
            [.. near.movers]);
    }

    private void Compose()
    {
        for (int i = 0; i < scenery.Things.Length; i++)
        {
            NamedNumbers thing = scenery.Things[i];
            // Each thing has random numbers of its own, so that a change to one doesn't move all others.
            int hash = (thing.Name.Length * 131) + (thing.Name[^1] * 17) + scenery.Name[0];
            if (IsDue(thing.Number(0, 1f), first: i * 3))
                Add(thing, new Random(hash + (variant * 7)));
        }
        AddGround();
        foreach (NamedNumbers plant in scenery.Plants)
            AddPlants(plant);
    }

    /// <summary>Whether this variant has a thing. The variants with the thing are spread evenly, so that rare things are far apart.</summary>
    private bool IsDue(float share, int first)
    {
        int count = Math.Max(1, (int)MathF.Round(share * RoadDresser.Variants));
        if (count >= RoadDresser.Variants)
            return true;
        for (int i = 0; i < count; i++)
        {
            if ((first + (i * RoadDresser.Variants / count)) % RoadDresser.Variants == variant)
                return true;
        }
        return false;
    }

    private void AddPlants(NamedNumbers row)
    {
        Plant plant = Plants.Get(row.Name);
        bool small = plant.Kind is "tuft" or "flower" or "mushroom";
        float side = row.Number(3, 0f);
        for (int i = 0; i < (int)row.Numbers[0]; i++)
        {
            float share = dice.NextSingle();
            float x = row.Number(1, 10f) + ((row.Number(2, 60f) - row.Number(1, 10f)) * share * share);
            x *= side != 0f ? side : dice.Next(2) == 0 ? -1f : 1f;
            float z = (i + dice.NextSingle()) * Length / row.Numbers[0];
            float yaw = dice.NextSingle() * 360f;
            float scale = 0.85f + (dice.NextSingle() * 0.35f);
            float bright = 0.92f + (dice.NextSingle() * 0.14f);
            int kind = dice.Next(Plants.Variants);
            if ((isFar && small) || IsTaken(x, z))
                continue;
            b.Push(new Vector3(x, GroundAt(x, z) - 0.05f, z), yaw, scale: scale);
            b.Append(Plants.Mesh(row.Name, kind, isFar), new Color(bright, bright, bright));
            b.Pop();
        }
    }

    private bool IsTaken(float x, float z)
    {
        foreach (Vector3 circle in taken)
        {
            if (((x - circle.X) * (x - circle.X)) + ((z - circle.Y) * (z - circle.Y)) < circle.Z * circle.Z)
                return true;
        }
        return false;
    }

    private void Take(float x, float z, float radius) => taken.Add(new Vector3(x, z, radius));
}
