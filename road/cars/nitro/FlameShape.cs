/*
 * Builds the flame from five rings joined by quads and keeps one mesh for each colour, which all
 * callers with that colour share.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>The flame behind an exhaust: a cone of light, white at the exhaust and coloured at the tip.</summary>
public static class FlameShape
{
    private const int Sides = 8;

    private static readonly Dictionary<Color, Mesh> flames = [];

    /// <summary>A flame one metre long that points backwards.</summary>
    public static Mesh Of(Color color)
    {
        if (flames.TryGetValue(color, out Mesh? known))
            return known;
        var b = new MeshBuilder();
        // Radii, distances and paints belong together by index, so all three need the same length.
        // The last radius of 0 closes the flame to a point.
        ReadOnlySpan<float> radii = [0.7f, 1f, 0.8f, 0.45f, 0f];
        ReadOnlySpan<float> along = [0f, 0.12f, 0.38f, 0.7f, 1f];
        Paint[] paints =
        [
            new(Color.Lerp(color, Color.White, 0.9f).Fade(0.75f), 0f, 0.6f),
            new(Color.Lerp(color, Color.White, 0.6f).Fade(0.62f), 0f, 0.6f),
            new(Color.Lerp(color, Color.White, 0.2f).Fade(0.5f), 0f, 0.6f),
            new(color.Fade(0.38f), 0f, 0.6f),
            new(color.Times(0.6f).Fade(0f), 0f, 0.6f),
        ];
        // Starts at 1 because each pass joins a ring to the one before it: 4 bands of 8 quads.
        for (int i = 1; i < radii.Length; i++)
        {
            for (int s = 0; s < Sides; s++)
            {
                // The spans are parameters because a local function can't capture them.
                Vector3 At(int ring, int side, ReadOnlySpan<float> r, ReadOnlySpan<float> a)
                {
                    // Side 8 wraps to 0, so the last quad ends exactly where the first begins.
                    float angle = 2f * MathF.PI * (side % Sides) / Sides;
                    return new Vector3(MathF.Cos(angle) * r[ring], MathF.Sin(angle) * r[ring], -a[ring]);
                }
                b.Quad(At(i - 1, s, radii, along), At(i, s, radii, along), At(i, s + 1, radii, along), At(i - 1, s + 1, radii, along), paints[i - 1], paints[i], paints[i], paints[i - 1]);
            }
        }
        return flames[color] = b.Build("flame");
    }
}
