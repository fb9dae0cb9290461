// Nothing in the game uses these yet.
using System;
using System.Collections.Generic;
using System.Numerics;

public sealed partial class TrackController
{
    private const float MinOffsetPath = 2f;
    private const float MaxOffsetPath = 13.4f;
    private const float PathSize = 16.4f;

    /// <summary>The crossings of the road.</summary>
    public List<TrackCross> crosses = [];

    /// <summary>Limits a range of positions across the road to the part where cars may drive.</summary>
    public Vector2 Restrict(Vector2 range) => new(MathF.Max(range.X, -trackSize), MathF.Min(range.Y, trackSize));

    public float GetMinOffsetPath() => MinOffsetPath;

    public float GetMaxOffsetPath() => MaxOffsetPath;

    public float GetPathSize() => PathSize;

    public float ClampOffset(float value) => Math.Clamp(value, MinOffsetPath, MaxOffsetPath);
}
