using Engine;

/// <summary>How far cars may drive to the left and right of the middle of the road.</summary>
public sealed partial class TrackController : Component
{
    /// <summary>The rightmost position that <see cref="RandomOffset"/> chooses during a race against another player.</summary>
    private const float PvpEdge = -1.5f;

    /// <summary>Markers in the middle of the outer lanes.</summary>
    public Transform? leftTrackPos;
    public Transform? rightTrackPos;

    /// <summary>The distance from the middle of the road to the middle of the outer lanes. No opponent drives farther out.</summary>
    public float trackSize = 7f;

    public static TrackController instance => World.Need<TrackController>();

    public float GetMaxOffset() => trackSize;

    /// <summary>A random position across the road.</summary>
    public float RandomOffset() => Rng.Range(-trackSize, Pvp.IsActive ? PvpEdge : trackSize);

    protected override void OnCreated()
    {
        if (leftTrackPos != null && rightTrackPos != null)
            trackSize = (rightTrackPos.Position.X - leftTrackPos.Position.X) * 0.5f;
    }
}
