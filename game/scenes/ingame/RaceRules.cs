using System.Collections;
using System.Numerics;
using Engine;
using Quorvi;

/// <summary>Builds the race's invisible parts: the clock, the opponents' queue, the marker for the next opponent's place, and the lanes.</summary>
internal static class RaceRules
{
    /// <summary>The distance from the middle of the road to the middle of its outer lanes. No opponent drives farther out.</summary>
    private const float OuterLane = 5.25f;

    public static IEnumerator Build(IngameParts parts)
    {
        SceneObject.With<TimeSmoother>();
        SceneObject.With<OpponentsController>();
        SceneObject.With<CarSpawner>();
        var track = SceneObject.With<TrackController>();
        track.leftTrackPos = Edge("LeftEdge", track.Transform, -OuterLane);
        track.rightTrackPos = Edge("RightEdge", track.Transform, OuterLane);
        yield break;
    }

    private static Transform Edge(string name, Transform parent, float x)
    {
        Transform edge = new SceneObject(name, parent).Transform;
        edge.LocalPosition = new Vector3(x, 0f, 0f);
        return edge;
    }
}
