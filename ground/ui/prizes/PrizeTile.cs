using System;
using System.Collections.Generic;
using Engine;

/// <summary>A prize on a small plate: its picture, its amount, and its name below.</summary>
public sealed class PrizeTile : Component
{
    public const float Width = 104f;
    public const float Height = 116f;

    private const float Gap = 10f;
    private const double PopDelay = 0.09;

    private Image picture = null!;
    private Label amount = null!;
    private Label title = null!;

    public ShownPrize Prize
    {
        get;
        set
        {
            field = value;
            picture.Picture = value.Face;
            bool isCounted = value.Amount.Length > 0;
            amount.Text = isCounted ? value.Amount : value.Name;
            title.Text = isCounted ? value.Name : "";
            // A name alone has both lines for itself; a single word shrinks instead of breaking.
            amount.Strip(value.IsLong ? 60f : 63f, isCounted ? 26f : 43f, 7f, 7f).Wraps = !isCounted && value.Name.Contains(' ');
            title.Strip(value.IsLong ? 83f : 88f, value.IsLong ? 30f : 18f, 5f, 5f).Wraps = value.IsLong;
        }
    } = null!;

    public static PrizeTile Create(Transform parent, ShownPrize prize)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, "Prize").Sized(Width, Height);
        PrizeTile tile = face.Object.Add<PrizeTile>();
        tile.picture = prize.Picture(face.Transform).Held(Align.Top, 0f, 11f, 50f, 50f);
        tile.amount = Texts.Add(face.Transform, "", Look.Section, align: Align.Center, name: "Amount");
        tile.title = Texts.Add(face.Transform, "", Look.Caption, Palette.Text2, Align.Center, "Name").Strip(88f, 18f, 7f, 7f);
        tile.Prize = prize;
        return tile;
    }

    /// <summary>Creates a tile for each prize, in centred rows.</summary>
    /// <param name="top">Where the first row begins, in the units of the design.</param>
    /// <param name="inRow">The most tiles in one row.</param>
    public static PrizeTile[] Spread(Transform parent, IReadOnlyList<ShownPrize> prizes, float top, int inRow = 3)
    {
        var tiles = new PrizeTile[prizes.Count];
        for (int i = 0; i < tiles.Length; i++)
        {
            int rowStart = i / inRow * inRow;
            int inThisRow = Math.Min(inRow, tiles.Length - rowStart);
            float x = (i - rowStart - ((inThisRow - 1) / 2f)) * (Width + Gap);
            tiles[i] = Create(parent, prizes[i]).Held(Align.Top, x, top + (i / inRow * (Height + Gap)), Width, Height);
            PopIn(tiles[i], i * PopDelay);
        }
        return tiles;
    }

    /// <summary>The height of this many tiles when they are spread in rows, in the units of the design.</summary>
    public static float HeightOf(int count, int inRow = 3) => ((count + inRow - 1) / inRow * (Height + Gap)) - Gap;

    private static void PopIn(PrizeTile tile, double delay)
    {
        Motion.Scale(tile, 0.001f);
        Tween.Run(tile, 0.24, t => Motion.Scale(tile, t), Ease.OutBack, delay: delay);
    }
}
