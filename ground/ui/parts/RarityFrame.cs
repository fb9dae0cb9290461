/*
 * Draws a card's frame as two surfaces on top of each other: an edge over the whole element and a
 * smaller face inside it. The surfaces for all rarities are made once from RarityLook and shared
 * by the frames, while each frame has its own two drawings. Draw picks the pair by Rarity, or the
 * dim pair if IsUnknown is set.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>The frame of a card or prize in the colours of its rarity.</summary>
public sealed class RarityFrame : Graphic
{
    private static readonly Surface[] edges = MakeAll(MakeEdge);
    private static readonly Surface[] faces = MakeAll(MakeFace);
    private static readonly Surface dimEdge = MakeEdge(Color.Hex(0x5A68A8), Color.Hex(0x3A4680), Color.Hex(0x28336A));
    private static readonly Surface dimFace = MakeFace(Color.Hex(0x2E3A70), Color.Hex(0x2A3568), Color.Hex(0x1C2552));

    /// <summary>
    /// Belong to this frame alone and are let go in OnDestroyed.
    /// </summary>
    private readonly SurfaceDrawing edge = new();
    private readonly SurfaceDrawing face = new();

    /// <summary>0 for common to 4 for mythic.</summary>
    public int Rarity { get; set; }

    /// <summary>Whether the player hasn't found the card yet. Then the frame is dim.</summary>
    public bool IsUnknown { get; set; }

    public float EdgeWidth { get; set; } = Look.Px(4f);

    public static RarityFrame Create(Transform parent, int rarity, string name = "Frame")
    {
        RarityFrame frame = SceneObject.Ui(name, parent).Add<RarityFrame>();
        frame.Rarity = rarity;
        return frame;
    }

    protected override void Draw(UiCanvas canvas)
    {
        // Keeps the index inside the arrays: 7 is drawn like 4, and -1 like 0.
        int rarity = int.Clamp(Rarity, 0, RarityLook.Count - 1);
        edge.Draw(canvas, IsUnknown ? dimEdge : edges[rarity], Vector2.Zero, canvas.Size, Color);
        // Moved in by the edge width on each side, so the size shrinks by twice that width. It
        // must come after the edge, which would otherwise cover it.
        face.Draw(canvas, IsUnknown ? dimFace : faces[rarity], new Vector2(EdgeWidth), canvas.Size - new Vector2(EdgeWidth * 2f), Color);
    }

    protected override void OnDestroyed()
    {
        edge.Forget();
        face.Forget();
    }

    /// <summary>
    /// Gives one surface for each rarity, at the index of that rarity. Draw relies on this order.
    /// </summary>
    private static Surface[] MakeAll(Func<Color, Color, Color, Surface> make)
    {
        var all = new Surface[RarityLook.Count];
        for (int i = 0; i < all.Length; i++)
            all[i] = make(RarityLook.Light(i), RarityLook.Middle(i), RarityLook.Dark(i));
        return all;
    }

    private static Surface MakeEdge(Color light, Color middle, Color dark) => new()
    {
        Fill = [light, middle, dark],
        Corner = Look.Px(14f),
        Light = Color.White.Fade(0.35f),
        LightWidth = Look.Px(1.5f),
        Shadow = Color.Hex(0x080B26, 0.4f),
        ShadowDrop = Look.Px(4f),
        ShadowBlur = Look.Px(8f),
    };

    /// <summary>
    /// Takes the same three colours as MakeEdge so that MakeAll can call either, but light isn't
    /// used here. The corner is smaller than the edge's 14 because the face lies further in; adjust
    /// it together with EdgeWidth.
    /// </summary>
    private static Surface MakeFace(Color light, Color middle, Color dark) => new()
    {
        Fill = [middle, Color.Lerp(middle, dark, 0.55f), Color.Lerp(dark, Palette.Navy, 0.7f)],
        Stops = [0f, 0.45f, 0.95f],
        Run = FillRun.Out,
        Corner = Look.Px(10.5f),
    };
}
