using System;
using System.Numerics;
using Engine;

/// <summary>How far cars may drive to the left and right of the middle of the road.</summary>
public sealed partial class TrackController : Component
{
    private const float MinOffsetPath = 2f;
    private const float MaxOffsetPath = 13.4f;
    private const float PathSize = 16.4f;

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

    /// <summary>Limits a range of positions across the road to the part where cars may drive.</summary>
    public Vector2 Restrict(Vector2 range) => new(MathF.Max(range.X, -trackSize), MathF.Min(range.Y, trackSize));

    public float GetMinOffsetPath() => MinOffsetPath;

    public float GetMaxOffsetPath() => MaxOffsetPath;

    public float GetPathSize() => PathSize;

    public float ClampOffset(float value) => Math.Clamp(value, MinOffsetPath, MaxOffsetPath);

    protected override void OnCreated()
    {
        if (leftTrackPos != null && rightTrackPos != null)
            trackSize = (rightTrackPos.Position.X - leftTrackPos.Position.X) * 0.5f;
    }
}
