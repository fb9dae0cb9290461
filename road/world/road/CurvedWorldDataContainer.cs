using System.Numerics;
using Engine;

/// <summary>When and how far the road bends: the chances and ranges of its turns.</summary>
public sealed class CurvedWorldDataContainer : ContentContainer
{
    private static CurvedWorldDataContainer? instance;

    public float left;
    public float right;
    public float forward;
    public float up;
    public float down;
    public float flat;
    public float upMin;
    public float upMax;
    public float downMin;
    public float downMax;
    public float rightMin;
    public float rightMax;
    public float leftMin;
    public float leftMax;
    public float minStartTime = 4f;
    public float maxStartTime = 9f;
    public float minRandTime = 4f;
    public float maxRandTime = 9f;

    internal CurvedWorldDataContainer()
    {
        contentName = "curved_world";
        titleLines = 3;
    }

    public static CurvedWorldDataContainer Instance => Loaded(instance ??= new CurvedWorldDataContainer());

    public float InitialTimeRand() => Rng.Range(minStartTime, maxStartTime);

    public float RandTime() => Rng.Range(minRandTime, maxRandTime);

    /// <summary>A random bend for the next turn: x up and down, y to the sides.</summary>
    public Vector2 RotateTrack()
    {
        float side = Rng.Range(0f, 1f);
        float y = side <= left ? Rng.Range(leftMin, leftMax) : side <= left + right ? Rng.Range(rightMin, rightMax) : 0f;
        float height = Rng.Range(0f, 1f);
        float x = height <= up ? Rng.Range(upMin, upMax) : height <= up + down ? Rng.Range(downMin, downMax) : 0f;
        return new Vector2(x, y);
    }

    /// <summary>Reads the ranges before the chances: if a range can't be read, all chances stay 0 and the road stays straight.</summary>
    protected override void ReadRow(Cells row)
    {
        if (row.Index > 0)
            return;
        (minStartTime, maxStartTime) = row.Range(9);
        (upMin, upMax) = row.Range(10);
        (downMin, downMax) = row.Range(11);
        (rightMin, rightMax) = row.Range(12);
        (leftMin, leftMax) = row.Range(13);
        (minRandTime, maxRandTime) = row.Range(14);
        left = row.Float(1);
        right = row.Float(2);
        forward = row.Float(3);
        up = row.Float(4);
        down = row.Float(5);
        flat = row.Float(6);
    }
}
