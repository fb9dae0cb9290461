using Engine;

/// <summary>Holds how far the world is bent: shader, hit boxes, labels and culling all follow it.</summary>
public sealed class CurvedWorld : Component
{
    /// <summary>Up (+) or down (-) ahead.</summary>
    public float bendX
    {
        get => Bend.X;
        set => Bend.X = value;
    }

    /// <summary>To the left (+) or right (-) ahead.</summary>
    public float bendY
    {
        get => Bend.Y;
        set => Bend.Y = value;
    }
}
