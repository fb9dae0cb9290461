using System;
using Engine;

/// <summary>The landscape beyond the far end of the road: the ground up to the horizon, and three ridges in the haze.</summary>
public sealed record PanoramaLook(Mesh Land, Mesh[] Ridges, float Haze);

/// <summary>Builds the far landscape of a scenery. It may run on any thread.</summary>
public static class PanoramaBuilder
{
    public const int Ridges = 3;

    public static PanoramaLook Build(Scenery scenery)
    {
        var ridges = new Mesh[Ridges];
        for (int i = 0; i < Ridges; i++)
            ridges[i] = new PanoramaRidge(scenery, i).Build();
        return new PanoramaLook(Land(scenery), ridges, scenery.Far.Number(2, 0f));
    }

    private static Mesh Land(Scenery scenery)
    {
        var b = new MeshBuilder();
        bool sea = scenery.Has("sea");
        ReadOnlySpan<float> z = [330f, 430f, 520f, 640f, 850f, 1300f, 2400f];
        for (int i = 1; i < z.Length; i++)
        {
            for (int side = -1; side <= 1; side += 2)
            {
                bool isSea = sea && side < 0;
                b.Paint = isSea ? new Paint(Color.Hex(0x1f86c8), 0.6f) : new Paint(scenery.Ground[i % scenery.Ground.Length]);
                float y = isSea ? -3.5f : -2.2f;
                float left = side < 0 ? -2200f : 0f;
                b.Floor(left, left + 2200f, z[i - 1], z[i], y);
            }
        }
        return b.Build(scenery.Name + " land");
    }
}
