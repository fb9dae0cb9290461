using System.Numerics;
using Engine;

/// <summary>A heap of diamonds: the larger the pack, the more of them.</summary>
public sealed class DiamondHeap : Graphic
{
    /// <summary>The diamonds of each heap, from rear to front. X, Y and Z (the size) are shares of the heap's height.</summary>
    private static readonly Vector3[][] heaps =
    [
        [new(0f, 0f, 0.86f)],
        [new(-0.42f, 0f, 0.74f), new(0.42f, 0f, 0.86f)],
        [new(-0.6f, 0.08f, 0.68f), new(0.6f, 0.08f, 0.68f), new(0f, 0f, 0.96f)],
        [new(-0.36f, -0.2f, 0.6f), new(0.36f, -0.2f, 0.6f), new(-0.78f, 0.14f, 0.66f), new(0.78f, 0.14f, 0.66f), new(0f, 0.08f, 0.9f)],
        [
            new(-0.5f, -0.24f, 0.56f), new(0.5f, -0.24f, 0.56f), new(0f, -0.26f, 0.62f), new(-1.16f, 0.18f, 0.56f), new(1.16f, 0.18f, 0.56f),
            new(-0.66f, 0.12f, 0.74f), new(0.66f, 0.12f, 0.74f), new(0f, 0.1f, 0.94f),
        ],
    ];

    public int Size { get; set; }

    public static DiamondHeap Create(Transform parent, int size)
    {
        DiamondHeap heap = SceneObject.Ui("Heap", parent).Add<DiamondHeap>();
        heap.Size = size;
        return heap;
    }

    protected override void Draw(UiCanvas canvas)
    {
        float height = canvas.Size.Y;
        foreach (Vector3 diamond in heaps[int.Clamp(Size, 0, heaps.Length - 1)])
        {
            float side = diamond.Z * height;
            var middle = new Vector2((canvas.Size.X / 2f) + (diamond.X * height), (canvas.Size.Y / 2f) + (diamond.Y * height));
            Icons.Get("diamond").Draw(canvas, middle - new Vector2(side / 2f), new Vector2(side), Color);
        }
    }
}
