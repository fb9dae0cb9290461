/*
 * Create lays road pieces end to end under one belt, and OnStep slides only that belt backwards,
 * wrapping it so that the road seems endless.
 */
using System.Numerics;
using Engine;

/// <summary>A piece of road that runs below a car which stands still, for showcases.</summary>
public sealed class OpenRoad : Component
{
    private const int Pieces = 3;

    public float speed = 40f;

    private Transform belt = null!;

    public static OpenRoad Create(Transform parent)
    {
        OpenRoad road = new SceneObject("OpenRoad", parent).Add<OpenRoad>();
        road.belt = new SceneObject("Belt", road.Transform).Transform;
        // When nothing is drawn, the belt stays empty but still exists, because OnStep moves it
        // regardless.
        for (int i = 0; i < Pieces && Renderer.IsDrawing; i++)
        {
            var at = new Vector3(0f, 0f, (i - 1) * RoadSurface.Length);
            Add(RoadSurface.BuildRoad(0), at, road.belt);
            Add(RoadSurface.BuildMarkings(0), at, road.belt);
        }
        return road;
    }

    protected override void OnStep()
    {
        float z = belt.LocalPosition.Z - (speed * Clock.UnscaledDeltaTime);
        // The pieces are built alike, so a jump of one length doesn't show. Adding the length
        // keeps the overshoot: with length 100, -103 becomes -3, not 0.
        belt.LocalPosition = new Vector3(0f, 0f, z < -RoadSurface.Length ? z + RoadSurface.Length : z);
    }

    private static void Add(Mesh mesh, Vector3 at, Transform parent)
    {
        MeshRenderer part = new SceneObject(mesh.Name, parent).Add<MeshRenderer>();
        part.Mesh = mesh;
        part.Material = Material.Showcase;
        part.CastsShadow = false;
        part.Transform.LocalPosition = at;
    }
}
