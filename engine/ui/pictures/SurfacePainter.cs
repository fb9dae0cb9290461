/*
 * Records a Surface as an SKPicture whose origin is the upper left corner of the unpressed face.
 * Paint calls the steps from back to front: glow and shadow, rim, lip, face, light, outline. The
 * steps after glow and shadow share one SKPaint, so each must undo the stroke, shader or path
 * effect that it set, or the next step would inherit it. The tint colours lip, face, light and
 * outline, but not glow, shadow and rim.
 */
using System;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws surfaces, layer by layer: first the glow, last the outline.</summary>
internal static class SurfacePainter
{
    // From this opacity on, the shadow hardly shines through a face, so the shadow isn't cut out.
    private const float NearlySolid = 0.8f;

    /// <summary>Records the drawing of a surface, so that a frame can draw it with one call.</summary>
    public static SKPicture Record(Surface s, Vector2 size, float sunk, Color tint)
    {
        using var recorder = new SKPictureRecorder();
        float reach = s.Reach;
        // The bounds begin at negative coordinates, because glow, shadow, rim and lip extend
        // beyond the face by up to the reach.
        SKCanvas canvas = recorder.BeginRecording(new SKRect(-reach, -reach, size.X + reach, size.Y + reach));
        // Opacity stays out of the recording. The callers fade the finished picture as a whole
        // when they draw it.
        Paint(canvas, s, size, sunk, tint with { A = 1f });
        return recorder.EndRecording();
    }

    private static void Paint(SKCanvas canvas, Surface s, Vector2 size, float sunk, Color tint)
    {
        var rect = new SKRect(0f, 0f, size.X, size.Y);
        using SKRoundRect face = Rounded(rect, s, 0f);
        using var paint = new SKPaint { IsAntialias = true };
        PaintOutside(canvas, s, rect, face);
        if (s.RimWidth > 0f)
            PaintRim(canvas, paint, s, rect);
        // The lip counts at most its own height as sunk, while the face below moves by the full
        // value.
        if (s.LipHeight > 0f)
            PaintLip(canvas, paint, s, rect, MathF.Min(sunk, s.LipHeight), tint);
        // Only what follows moves down. Rim and lip are already drawn and stay in place, so a lip
        // of 4 units shows just 1 when the face is sunk by 3.
        if (sunk != 0f)
            canvas.Translate(0f, sunk);
        if (s.Fill.Length > 0)
            PaintFace(canvas, paint, s, face, size, tint);
        // A pressed face has no light on its upper edge.
        bool lit = sunk <= 0f || s.LipHeight <= 0f || sunk < s.LipHeight / 2f;
        // With a lip of 4, the light disappears once the face is sunk by 2. Without a lip it
        // stays, however far the face moves.
        if (lit && s.LightWidth > 0f && s.Light.A > 0f)
            PaintLight(canvas, paint, s, rect, tint);
        if (s.LineWidth > 0f && s.Line.A > 0f)
            PaintLine(canvas, paint, s, rect, tint);
    }

    /// <summary>Draws glow and shadow. They are cut out behind a transparent face, because they would change its colour.</summary>
    private static void PaintOutside(SKCanvas canvas, Surface s, SKRect rect, SKRoundRect face)
    {
        if (s.Glow.A <= 0f && s.Shadow.A <= 0f)
            return;
        // The length is checked first, because TrueForAll is true for an empty array, and a
        // surface without a face must not count as solid.
        bool solid = s.Fill.Length > 0 && Array.TrueForAll(s.Fill, static c => c.A >= NearlySolid);
        // Save and Restore keep the clip to glow and shadow. If it stayed, the face itself would
        // be cut away.
        canvas.Save();
        if (!solid)
            canvas.ClipRoundRect(face, SKClipOperation.Difference, antialias: true);
        if (s.Glow.A > 0f)
            SoftEdges.Draw(canvas, rect, s.Corner, s.Glow, s.GlowBlur);
        if (s.Shadow.A > 0f)
            SoftEdges.Draw(canvas, new SKRect(rect.Left, rect.Top + s.ShadowDrop, rect.Right, rect.Bottom + s.ShadowDrop), s.Corner, s.Shadow, s.ShadowBlur);
        canvas.Restore();
    }

    private static void PaintRim(SKCanvas canvas, SKPaint paint, Surface s, SKRect rect)
    {
        // The rim also encloses the lip. SKRect is a struct, so the caller's rectangle keeps its
        // height. The negative inset moves the stroke's centre outwards: a rim of 4 is centred 2
        // units outside and covers 0 to 4.
        rect.Bottom += s.LipHeight;
        using SKRoundRect rim = Rounded(rect, s with { Corner = s.Corner + (s.RimWidth / 2f) }, -s.RimWidth / 2f);
        paint.Color = s.Rim.ToSkia();
        paint.IsStroke = true;
        paint.StrokeWidth = s.RimWidth;
        canvas.DrawRoundRect(rim, paint);
        paint.IsStroke = false;
    }

    private static void PaintLip(SKCanvas canvas, SKPaint paint, Surface s, SKRect rect, float sunk, Color tint)
    {
        // Draw no more of the lip behind the face than needed, because the lip would show at the face's upper edge.
        float bottom = rect.Bottom + s.LipHeight;
        // The limit turns a huge radius such as Surface.Round into half the short side, which the
        // calculation of the top relies on.
        float corner = MathF.Min(s.LowerCorner ?? s.Corner, MathF.Min(rect.Width, rect.Height) / 2f);
        // The lip starts high enough to fill the gaps beside the face's lower corners, but not
        // above the sunk face. For a height of 40, a lip of 4 and a corner of 8, the bottom is 44
        // and the top is 44 - max(16, 12) = 28.
        float top = MathF.Max(rect.Top + sunk, bottom - MathF.Max(corner * 2f, s.LipHeight * 3f));
        paint.Color = Mix(s.Lip, tint).ToSkia();
        canvas.DrawRoundRect(new SKRect(rect.Left, top, rect.Right, bottom), corner, corner, paint);
    }

    private static void PaintFace(SKCanvas canvas, SKPaint paint, Surface s, SKRoundRect face, Vector2 size, Color tint)
    {
        if (s.Fill.Length == 1)
        {
            paint.Color = Mix(s.Fill[0], tint).ToSkia();
            canvas.DrawRoundRect(face, paint);
            return;
        }
        using SKShader shader = FaceShader(s, size, tint);
        // The paint's alpha also fades a shader, so an opaque colour must replace the one left by
        // an earlier step.
        paint.Color = SKColors.White;
        paint.Shader = shader;
        // Don't turn on dithering here: it would make drawing slower.
        canvas.DrawRoundRect(face, paint);
        paint.Shader = null;
    }

    private static SKShader FaceShader(Surface s, Vector2 size, Color tint)
    {
        var colors = new SKColor[s.Fill.Length];
        for (int i = 0; i < colors.Length; i++)
            colors[i] = Mix(s.Fill[i], tint).ToSkia();
        float length = s.Run == FillRun.Right ? size.X : size.Y;
        float[]? stops = null;
        // Stops count only if there is one for each colour. Otherwise null makes Skia spread the
        // colours evenly.
        if (s.Stops.Length == colors.Length)
        {
            stops = new float[colors.Length];
            // A stop above 1 is a length and becomes a share: 12 on a face 48 units high gives
            // 0.25, and 60 is capped at 1.
            for (int i = 0; i < stops.Length; i++)
                stops[i] = s.Stops[i] > 1f ? MathF.Min(s.Stops[i] / length, 1f) : s.Stops[i];
        }
        // The radius is half the diagonal, so the last colour is reached exactly in the corners of
        // the rectangle: 50 for a face of 60 by 80.
        return s.Run == FillRun.Out
            ? SKShader.CreateRadialGradient(new SKPoint(size.X / 2f, size.Y / 2f), size.Length() / 2f, colors, stops, SKShaderTileMode.Clamp)
            : SKShader.CreateLinearGradient(default, s.Run == FillRun.Right ? new SKPoint(length, 0f) : new SKPoint(0f, length), colors, stops, SKShaderTileMode.Clamp);
    }

    /// <summary>Draws a bright line along the upper edge, which fades out in the corners.</summary>
    private static void PaintLight(SKCanvas canvas, SKPaint paint, Surface s, SKRect rect, Color tint)
    {
        using SKRoundRect edge = Rounded(rect, s, s.LineWidth + (s.LightWidth / 2f));
        SKColor light = Mix(s.Light, tint).ToSkia();
        // The whole outline is stroked, but the gradient leaves only its upper part visible. With
        // a corner of 10 and a light 1 unit wide, it is transparent from 7 units below the top on.
        float corner = MathF.Min(s.Corner, rect.Height / 2f);
        float top = edge.Rect.Top;
        using SKShader shader = SKShader.CreateLinearGradient(
            new SKPoint(0f, top), new SKPoint(0f, top + MathF.Max(corner * 0.7f, s.LightWidth)), [light, light.WithAlpha(0)], [0.08f, 1f], SKShaderTileMode.Clamp);
        paint.Color = SKColors.White;
        paint.Shader = shader;
        paint.IsStroke = true;
        paint.StrokeWidth = s.LightWidth;
        canvas.DrawRoundRect(edge, paint);
        paint.IsStroke = false;
        paint.Shader = null;
    }

    /// <summary>
    /// The stroke is centred half its width inside the edge, so the outline covers the face's
    /// border and doesn't reach beyond the rectangle.
    /// </summary>
    private static void PaintLine(SKCanvas canvas, SKPaint paint, Surface s, SKRect rect, Color tint)
    {
        using SKRoundRect line = Rounded(rect, s, s.LineWidth / 2f);
        using SKPathEffect? dash = s.Dash > 0f ? SKPathEffect.CreateDash([s.Dash, s.Dash], 0f) : null;
        paint.Color = Mix(s.Line, tint).ToSkia();
        paint.IsStroke = true;
        paint.StrokeWidth = s.LineWidth;
        paint.PathEffect = dash;
        canvas.DrawRoundRect(line, paint);
        paint.PathEffect = null;
        paint.IsStroke = false;
    }

    /// <summary>The outline of a surface, moved inwards.</summary>
    private static SKRoundRect Rounded(SKRect rect, Surface s, float inset)
    {
        rect.Inflate(-inset, -inset);
        // An inset larger than the rectangle makes its sides negative. Without the 0 here, Clamp
        // would get a maximum below its minimum and throw.
        float most = MathF.Max(0f, MathF.Min(rect.Width, rect.Height) / 2f);
        float upper = Math.Clamp(s.Corner - inset, 0f, most);
        var result = new SKRoundRect(rect, upper, upper);
        if (s.LowerCorner is { } corner)
        {
            // The radii go clockwise from the upper left corner, so the lower ones are the last
            // two.
            float lower = Math.Clamp(corner - inset, 0f, most);
            result.SetRectRadii(rect, [new(upper, upper), new(upper, upper), new(lower, lower), new(lower, lower)]);
        }
        return result;
    }

    /// <summary>
    /// Multiplies each channel and keeps the alpha of the surface's colour. A tint above 1
    /// brightens up to the cap: 0.8 times 1.5 gives 1.
    /// </summary>
    private static Color Mix(Color c, Color tint) =>
        new(MathF.Min(c.R * tint.R, 1f), MathF.Min(c.G * tint.G, 1f), MathF.Min(c.B * tint.B, 1f), c.A);
}
