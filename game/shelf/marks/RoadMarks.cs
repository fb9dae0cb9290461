using Engine;

/// <summary>A crossing of the road, with its two alternative looks.</summary>
public sealed record TrackCross(Transform variant_0, Transform variant_1);

/// <summary>The <see cref="Cross"/> objects along a piece of road.</summary>
public sealed class CrossController : Component
{
    public Cross[] cossses = [];
}

/// <summary>Which way the road turns at a mark.</summary>
public enum TurnDirection
{
    Right,
    Left,
}

/// <summary>Marks a turn of the road.</summary>
public sealed class TurnCollider : Component
{
    public TurnDirection direction;
}

/// <summary>Marks the player's car for the objects that it touches; by itself it does nothing.</summary>
public sealed class CarCollider : Component
{
    public PlayerCarController? playerController;
}
