using System.Collections.Generic;
using Engine;

/// <summary>A place on a piece of road where a collectible may appear, for some seconds after the piece was laid.</summary>
public sealed class TapRewardPlaceholder : Component
{
    /// <summary>Metres from the middle of the road: behind the rail, before the trees.</summary>
    private const float beside = 10.2f;

    public float TimeToDeactivatePlaceholder = 5f;

    private RoadPiece? piece;

    public bool IsActive { get; private set; }

    public bool IsFree => IsActive && Transform.ChildCount == 0;

    /// <summary>Adds one to a piece of road, on alternating sides.</summary>
    public static void AddTo(RoadPiece piece, int variant)
    {
        SceneObject o = new("TapRewardPlaceholder", piece.Transform);
        o.Transform.LocalPosition = new(variant % 2 == 0 ? beside : -beside, 0f, RoadSurface.Length / 2f);
        o.Add<TapRewardPlaceholder>().piece = piece;
    }

    protected override void OnEnabled()
    {
        // A tunnel's wall leaves no room.
        IsActive = piece?.Scenery?.Name != Scenery.Tunnel;
        if (TapRewardController.instance is { } controller)
            TimeToDeactivatePlaceholder = controller.TimeToDeactivatePlaceholder;
        StartRoutine(CloseLater());
    }

    protected override void OnDisabled() => IsActive = false;

    private IEnumerator<Wait> CloseLater()
    {
        yield return new WaitForSeconds(TimeToDeactivatePlaceholder);
        if (Transform.ChildCount == 0)
            IsActive = false;
    }
}
