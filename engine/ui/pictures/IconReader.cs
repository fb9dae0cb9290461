/*
 * Turns the JSON data of an icon into a recorded vector drawing, which Icon later replays at the
 * size it needs. Flat records a single path; Painted records a stack of layers, or the layers of
 * another icon in grey. Both draw through Record, which runs the drawing code before it returns,
 * so the paths, paints and filters can be disposed right afterwards.
 */
using System;
using System.Collections.Generic;
using System.Text.Json;
using SkiaSharp;

namespace Engine;

/// <summary>Makes icons from their data: one path, or painted layers with colours of their own.</summary>
internal static class IconReader
{
    /// <summary>
    /// The side of the square in which the path data is written. Icon divides by it when it draws:
    /// at 64 pixels, the scale is 64 / 256 = 0.25.
    /// </summary>
    private const float FlatGrid = 256f;
    private const float PaintedGrid = 48f;

    // Makes colours grey by how bright they look, with a little of the panels' blue.
    private static readonly float[] grey =
    [
        0.20f, 0.55f, 0.08f, 0f, 0.02f,
        0.21f, 0.57f, 0.08f, 0f, 0.04f,
        0.23f, 0.62f, 0.09f, 0f, 0.12f,
        0f, 0f, 0f, 1f, 0f,
    ];

    public static Icon Flat(string name, JsonElement data)
    {
        using SKPath path = PathOf(name, data.GetProperty("path").GetString()!);
        // The white isn't seen in tinted drawing, since Icon keeps only the opacity of a flat
        // icon's pixels.
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        return new Icon(name, isFlat: true, FlatGrid, Record(FlatGrid, canvas => canvas.DrawPath(path, paint)));
    }

    public static Icon Painted(string name, JsonElement data, Dictionary<string, JsonElement> all)
    {
        // The value of "greyOf" is a key in all. That entry must have "layers" itself, because
        // Paint doesn't follow a second "greyOf"; its turn and cut apply, not those of this entry.
        if (!data.TryGetProperty("greyOf", out JsonElement other))
            return new Icon(name, isFlat: false, PaintedGrid, Record(PaintedGrid, canvas => Paint(canvas, name, data)));
        using var filter = SKColorFilter.CreateColorMatrix(grey);
        using var paint = new SKPaint { ColorFilter = filter };
        return new Icon(name, isFlat: false, PaintedGrid, Record(PaintedGrid, canvas =>
        {
            // The layers are first painted together, and Restore then puts the result through the
            // grey filter once. It also undoes the turn and the cut.
            canvas.SaveLayer(paint);
            Paint(canvas, name, all[other.GetString()!]);
            canvas.Restore();
        }));
    }

    private static void Paint(SKCanvas canvas, string name, JsonElement data)
    {
        // Turning comes before cutting, so the cut turns along with the layers.
        if (data.TryGetProperty("turn", out JsonElement turn))
            canvas.RotateDegrees(turn.GetSingle(), PaintedGrid / 2f, PaintedGrid / 2f);
        if (data.TryGetProperty("cut", out JsonElement cut))
        {
            var place = SKRect.Create(cut[0].GetSingle(), cut[1].GetSingle(), cut[2].GetSingle(), cut[3].GetSingle());
            using var rounded = new SKRoundRect(place, cut[4].GetSingle());
            canvas.ClipRoundRect(rounded, SKClipOperation.Intersect, antialias: true);
        }
        foreach (JsonElement layer in data.GetProperty("layers").EnumerateArray())
        {
            using SKPath path = ShapeOf(name, layer);
            using var paint = new SKPaint { IsAntialias = true };
            if (layer.TryGetProperty("stroke", out JsonElement width))
            {
                paint.IsStroke = true;
                paint.StrokeWidth = width.GetSingle();
                paint.StrokeCap = SKStrokeCap.Round;
            }
            JsonElement fill = layer.GetProperty("fill");
            if (fill.ValueKind == JsonValueKind.Array)
            {
                var colors = new Color[fill.GetArrayLength()];
                for (int i = 0; i < colors.Length; i++)
                    colors[i] = Color.Parse(fill[i].GetString()!);
                // The gradient spans the height of this layer's own shape, without the stroke's
                // width: a circle at y 24 with radius 10 has it from 14 to 34.
                SKRect bounds = path.TightBounds;
                paint.Shader = Skia.Gradient(colors, [], bounds.Top, bounds.Bottom);
            }
            else
            {
                paint.Color = Color.Parse(fill.GetString()!).ToSkia();
            }
            canvas.DrawPath(path, paint);
            // Disposing the paint doesn't dispose the shader object; a plain colour has none.
            paint.Shader?.Dispose();
        }
    }

    private static SKPath ShapeOf(string name, JsonElement layer)
    {
        if (!layer.TryGetProperty("circle", out JsonElement circle))
            return PathOf(name, layer.GetProperty("d").GetString()!);
        using var builder = new SKPathBuilder();
        builder.AddCircle(circle[0].GetSingle(), circle[1].GetSingle(), circle[2].GetSingle());
        return builder.Detach();
    }

    private static SKPath PathOf(string name, string text) =>
        SKPath.ParseSvgPathData(text) ?? throw new FormatException($"The path of the icon '{name}' can't be read.");

    /// <summary>
    /// The grid must be the one given to the Icon, or the drawing comes out at the wrong scale. The
    /// caller owns the picture.
    /// </summary>
    private static SKPicture Record(float grid, Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(new SKRect(0f, 0f, grid, grid)));
        return recorder.EndRecording();
    }
}
