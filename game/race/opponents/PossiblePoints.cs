using Engine;

/// <summary>A point beside a car at which another can pass.</summary>
public struct PossiblePoints
{
    public Transform point;

    /// <summary>There is room on this side.</summary>
    public bool ready;

    public readonly float WorldOffset => point.Position.X;

    /// <summary>Sideways distance from the middle of the road, where the root object of the player's car always is.</summary>
    public readonly float RoadOffset => WorldOffset - PlayerCarController.instance.Transform.Position.X;
}
