using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

/// <summary>A road that moves below a standing car, for showcases. Its roadside is built when it is first shown.</summary>
public sealed class OpenRoad : Component
{
    private const int Pieces = 3;

    public float speed = Car.UsualSpeed;

    /// <summary>The name of the scenery; empty for a road without one.</summary>
    public string scenery = "";

    private Transform belt = null!;

    public static OpenRoad Create(Transform parent)
    {
        OpenRoad road = SceneObject.With<OpenRoad>(parent);
        road.belt = new SceneObject("Belt", road.Transform).Transform;
        for (int i = 0; i < Pieces && Renderer.IsDrawing; i++)
        {
            var at = new Vector3(0f, 0f, (i - 1) * RoadSurface.Length);
            Add(RoadSurface.BuildRoad(0), at, road.belt);
            Add(RoadSurface.BuildMarkings(0), at, road.belt);
        }
        return road;
    }

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        if (!Renderer.IsDrawing || scenery.Length == 0)
            yield break;
        Scenery around = Scenery.Get(scenery);
        Task<RoadsideLook>[] pieces = [.. Enumerable.Range(0, Pieces).Select(i => Workers.Run(() => RoadsidePiece.Build(around, i)))];
        for (int i = 0; i < Pieces; i++)
        {
            // With a stepped clock, wait within this frame, so that the speed of other threads changes nothing.
            while (!pieces[i].IsCompleted && !Clock.IsByHand)
                yield return null;
            RoadsideLook look = pieces[i].Result;
            var at = new Vector3(0f, 0f, (i - 1) * RoadSurface.Length);
            Add(look.Ground, at, belt);
            Add(look.Near, at, belt);
            LayerHelper.SetLayerRecursively(belt.Object, Object.Layer);
        }
    }

    protected override void OnStep()
    {
        float z = belt.LocalPosition.Z - (speed * Clock.UnscaledDeltaTime);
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
