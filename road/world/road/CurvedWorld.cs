using Engine;

/// <summary>Sets how strongly the world is bent. Shaders, hit boxes, labels and culling all use these values.</summary>
public sealed class CurvedWorld : Component
{
    /// <summary>How strongly the road ahead bends up (+) or down (-).</summary>
    public float bendX
    {
        get => Bend.X;
        set => Bend.X = value;
    }

    /// <summary>How strongly the road ahead bends to the left (+) or right (-).</summary>
    public float bendY
    {
        get => Bend.Y;
        set => Bend.Y = value;
    }
}
