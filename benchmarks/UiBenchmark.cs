/*
 * Builds one screen twice: as scene objects for the toolkit, and as recorded Skia pictures and
 * text blobs for drawing by hand. AddPanel and AddLabel add to both at once, so that the two stay
 * alike. Run then draws the screen either way onto one GPU surface and compares the times. The
 * layout numbers in the constructor come back in ByHand and must change together.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Benchmarks;

/// <summary>Compares the UI toolkit with handwritten Skia calls that draw the same screen.</summary>
internal sealed class UiBenchmark
{
    private const int Panels = 20;
    private const int Labels = 100;
    private const int Rows = 40;

    /// <summary>
    /// AddPanel repeats these colours and sizes as plain numbers in its handwritten picture, so a
    /// change here needs the same change there.
    /// </summary>
    private static readonly Surface surface = new()
    {
        Fill = [Color.Hex(0x2D3A78), Color.Hex(0x243066)],
        Corner = 23f,
        Line = Color.Hex(0x40509A),
        LineWidth = 2f,
        Light = Color.White.Fade(0.1f),
        LightWidth = 2f,
        Lip = Color.Hex(0x131B41),
        LipHeight = 4f,
    };

    /// <summary>
    /// Positions in these lists are top left corners measured from the root, with y growing
    /// downwards. For the rows, ByHand takes only the pictures and blobs and works out the places
    /// itself.
    /// </summary>
    private readonly List<(SKPicture Picture, float X, float Y)> pictures = [];
    private readonly List<(SKTextBlob Blob, float X, float Y)> texts = [];
    private readonly List<(SKPicture Picture, float X, float Y)> rowPictures = [];
    private readonly List<(SKTextBlob Blob, float X, float Y)> rowTexts = [];
    private readonly SKPaint white = new() { IsAntialias = true, Color = SKColors.White };
    private readonly SKFont font;
    private readonly ScrollView list;

    public UiBenchmark()
    {
        Headless.Start();
        using SKData data = SKData.CreateCopy(Assets.Bytes("fonts/Nunito-ExtraBold.ttf"));
        font = new SKFont(SKTypeface.FromData(data), 21f) { Subpixel = true, Hinting = SKFontHinting.None };
        SceneObject root = SceneObject.Ui("root");
        root.Rect.Fill();
        root.Add<UiRoot>();
        // Four panels in a row, by whole-number division: panel 6 is at x 380, y 130.
        for (int i = 0; i < Panels; i++)
            AddPanel(root.Transform, pictures, i % 4 * 190f, i / 4 * 130f, 180f, 120f);
        for (int i = 0; i < Labels; i++)
            AddLabel(root.Transform, texts, $"Label {i}", 8f + (i % 8 * 95f), 4f + (i / 8 * 50f));
        SceneObject view = SceneObject.Ui("view", root.Transform);
        // The scene's y axis points up, so -700 means 700 below the top. The view covers 700 to
        // 1300, which is the clip rectangle in ByHand.
        view.Rect.Place(Vector2.UnitY, Vector2.UnitY, new Vector2(0f, -700f), new Vector2(768f, 600f));
        view.Add<Mask>();
        SceneObject content = SceneObject.Ui("content", view.Transform);
        content.Rect.Place(Vector2.UnitY, Vector2.UnitY, default, new Vector2(768f, Rows * 90f));
        list = view.Add<ScrollView>();
        list.Content = content.Rect;
        for (int i = 0; i < Rows; i++)
        {
            // The row's label is a child of the panel and placed relative to it. The last two
            // arguments add the panel's own place for the handwritten copy: the label of row 2
            // lands at (40, 200).
            SceneObject row = AddPanel(content.Transform, rowPictures, 10f, i * 90f, 748f, 80f);
            AddLabel(row.Transform, rowTexts, $"Row {i}", 30f, 20f, 10f, i * 90f);
        }
    }

    public static void Run()
    {
        using var display = Display.Open("benchmark", 64, 64, offscreen: true);
        GRContext skia = display.Graphics.Skia;
        using SKSurface surface = SKSurface.Create(skia, budgeted: false, new SKImageInfo(768, 1366)) ?? throw new System.InvalidOperationException("No picture to draw on.");
        var screen = new UiBenchmark();
        void Draw(System.Action<SKCanvas> how)
        {
            // In this method, surface is the Skia surface and hides the static field. The
            // synchronous flush waits for the GPU, so that the measured time includes its work.
            how(surface.Canvas);
            skia.Flush(submit: true, synchronous: true);
        }

        Pair.Compare("100 labels, 20 panels and a list", 1.3, "toolkit", () => Draw(screen.ByToolkit), "Skia by hand", () => Draw(screen.ByHand));
    }

    public void ByToolkit(SKCanvas canvas) => UiRoot.DrawAll(canvas);

    public void ByHand(SKCanvas canvas)
    {
        canvas.Save();
        // Draw replaces the whole matrix instead of adding to it, so each place is worked out from
        // this one. Restore brings back both the matrix and the clip.
        SKMatrix start = canvas.TotalMatrix;
        foreach ((SKPicture picture, float x, float y) in pictures)
            Draw(canvas, start, picture, x, y);
        foreach ((SKTextBlob blob, float x, float y) in texts)
            Draw(canvas, start, blob, x, y);
        // The content is 3600 high and the view 600, which leaves 3000 to scroll. Position 1 is
        // the top and gives 0, and position 0.5 gives 1500.
        float scrolled = (Rows * 90f - 600f) * (1f - list.VerticalPosition);
        // The matrix still holds the last label's place, which would shift the clip rectangle.
        canvas.SetMatrix(in start);
        canvas.ClipRect(new SKRect(0f, 700f, 768f, 1300f));
        for (int i = 0; i < Rows; i++)
        {
            float y = 700f + (i * 90f) - scrolled;
            // Rows away from the view cost no draw calls. At the top of the list, rows 0 to 7 are
            // drawn, and row 8 at y 1420 is skipped.
            if (y < 640f || y > 1360f)
                continue;
            Draw(canvas, start, rowPictures[i].Picture, 10f, y);
            Draw(canvas, start, rowTexts[i].Blob, 40f, y + 20f);
        }
        canvas.Restore();
    }

    private static void Draw(SKCanvas canvas, in SKMatrix start, SKPicture picture, float x, float y)
    {
        SKMatrix at = start.PreConcat(SKMatrix.CreateTranslation(x, y));
        canvas.SetMatrix(in at);
        canvas.DrawPicture(picture);
    }

    private void Draw(SKCanvas canvas, in SKMatrix start, SKTextBlob blob, float x, float y)
    {
        SKMatrix at = start.PreConcat(SKMatrix.CreateTranslation(x, y));
        canvas.SetMatrix(in at);
        canvas.DrawText(blob, 0f, 0f, white);
    }

    private static SceneObject AddPanel(Transform parent, List<(SKPicture, float, float)> byHand, float x, float y, float width, float height)
    {
        SceneObject o = SceneObject.Ui("panel", parent);
        o.Rect.Place(Vector2.UnitY, Vector2.UnitY, new Vector2(x, -y), new Vector2(width, height));
        o.Add<Shape>().Surface = surface;
        using var recorder = new SKPictureRecorder();
        // The bounds are higher than the panel, because the lip reaches 4 below it.
        SKCanvas c = recorder.BeginRecording(new SKRect(0f, 0f, width, height + 5f));
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF131B41) };
        const float R = 23f;
        // The lip is drawn first. On a panel 120 high it spans 60 to 124, and the face then covers
        // all but the lowest 4.
        c.DrawRoundRect(new SKRect(0f, height / 2f, width, height + 4f), R, R, paint);
        using SKShader face = Down(0f, height, 0xFF2D3A78, 0xFF243066);
        paint.Shader = face;
        paint.Color = SKColors.White;
        c.DrawRoundRect(0f, 0f, width, height, R, R, paint);
        using SKShader light = Down(3f, 19f, 0x1AFFFFFF, 0x00FFFFFF);
        paint.Shader = light;
        paint.IsStroke = true;
        paint.StrokeWidth = 2f;
        // A stroke of 2 around an inset of 3 covers 2 to 4, just inside the outline below, which
        // covers 0 to 2. The radii shrink by the insets, so the corners stay parallel.
        c.DrawRoundRect(3f, 3f, width - 6f, height - 6f, R - 3f, R - 3f, paint);
        // A shader takes the place of the paint's colour, so it must go before the outline gets
        // its own.
        paint.Shader = null;
        paint.Color = new SKColor(0xFF40509A);
        c.DrawRoundRect(1f, 1f, width - 2f, height - 2f, R - 1f, R - 1f, paint);
        byHand.Add((recorder.EndRecording(), x, y));
        return o;
    }

    private static SKShader Down(float from, float to, uint upper, uint lower) =>
        SKShader.CreateLinearGradient(new SKPoint(0f, from), new SKPoint(0f, to), [new SKColor(upper), new SKColor(lower)], SKShaderTileMode.Clamp);

    private void AddLabel(Transform parent, List<(SKTextBlob, float, float)> byHand, string text, float x, float y, float ox = 0f, float oy = 0f)
    {
        SceneObject o = SceneObject.Ui("label", parent);
        o.Rect.Place(Vector2.UnitY, Vector2.UnitY, new Vector2(x, -y), new Vector2(90f, 30f));
        o.Add<Label>().Text = text;
        // Skia places text by its baseline, here 22 below the label's top.
        byHand.Add((SKTextBlob.Create(text, font, new SKPoint(0f, 22f))!, x + ox, y + oy));
    }
}
