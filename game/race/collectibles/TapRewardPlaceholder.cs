using Engine;

/// <summary>A place on a piece of road where a collectible may appear, for some seconds after the piece was laid.</summary>
public sealed class TapRewardPlaceholder : Component
{
    /// <summary>Metres from the middle of the road: behind the rail, before the trees.</summary>
    private const float Beside = 10.2f;

    public float TimeToDeactivatePlaceholder = 5f;

    private RoadPiece? piece;
    private double openUntil;

    /// <summary>Whether a collectible may appear here, or stands here already.</summary>
    public bool IsActive => Clock.UnscaledTimeAsDouble < openUntil || (openUntil > 0.0 && Transform.ChildCount > 0);

    public bool IsFree => Transform.ChildCount == 0 && IsActive;

    /// <summary>Adds a place to a piece of road: on the right for even variants, on the left for odd ones.</summary>
    public static void AddTo(RoadPiece piece, int variant)
    {
        SceneObject o = new("TapRewardPlaceholder", piece.Transform);
        o.Transform.LocalPosition = new(variant % 2 == 0 ? Beside : -Beside, 0f, RoadSurface.Length / 2f);
        o.Add<TapRewardPlaceholder>().piece = piece;
    }

    protected override void OnEnabled()
    {
        if (TapRewardController.instance is { } controller)
            TimeToDeactivatePlaceholder = controller.TimeToDeactivatePlaceholder;
        // There is no room for a collectible beside a tunnel's wall.
        openUntil = piece?.Scenery?.Name == Scenery.Tunnel ? 0.0 : Clock.UnscaledTimeAsDouble + TimeToDeactivatePlaceholder;
    }

    protected override void OnDisabled() => openUntil = 0.0;
}
