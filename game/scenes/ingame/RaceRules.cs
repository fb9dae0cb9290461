using System.Collections;
using System.Numerics;
using Engine;
using Quorvi;

/// <summary>Builds the invisible parts of the race: its clock, the queue of opponents, the marker that finds their places, and the lanes.</summary>
internal static class RaceRules
{
    public static IEnumerator Build(IngameParts parts)
    {
        SceneObject.With<TimeSmoother>();
        SceneObject.With<OpponentsController>();
        SceneObject.With<CarSpawner>();
        var track = SceneObject.With<TrackController>();
        track.leftTrackPos = Edge("LeftEdge", track.Transform, -parts.OuterLane);
        track.rightTrackPos = Edge("RightEdge", track.Transform, parts.OuterLane);
        yield break;
    }

    private static Transform Edge(string name, Transform parent, float x)
    {
        Transform edge = new SceneObject(name, parent).Transform;
        edge.LocalPosition = new Vector3(x, 0f, 0f);
        return edge;
    }
}
