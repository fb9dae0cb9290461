using System;
using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>The light on a portrait. The viewer looks along z, x is to the right.</summary>
internal sealed record PortraitLight(Vector3 ToSun, Vector3 Sun, Vector3 Sky, Vector3 Ground)
{
    public static readonly PortraitLight Day = new(
        Vector3.Normalize(new Vector3(-0.45f, 0.85f, -0.6f)), new Vector3(1f, 0.93f, 0.82f) * 1.35f, new Vector3(0.62f, 0.74f, 1f) * 0.75f, new Vector3(0.5f, 0.4f, 0.52f) * 0.6f);

    /// <summary>A warm sun on the left of the picture.</summary>
    public static readonly PortraitLight Dawn = new(
        Vector3.Normalize(new Vector3(-0.8f, 0.62f, -0.1f)), new Vector3(1f, 0.76f, 0.5f) * 1.5f, new Vector3(0.78f, 0.66f, 0.98f) * 0.8f, new Vector3(0.5f, 0.36f, 0.58f) * 0.7f);
}

/// <summary>Draws a car seen from the front and a little above, without a graphics card.</summary>
internal sealed class CarPortrait(int width, int height)
{
    /// <summary>Larger pictures get fewer samples for each pixel, so that they take no more time.</summary>
    private const int Large = 288;

    /// <summary>The picture is painted in strips of this many rows. The samples of a whole picture would need 8 MB for each worker.</summary>
    private const int Strip = 25;

    /// <summary>The part of the picture that a car with a shadow fills.</summary>
    private const float RoadFill = 0.92f;

    private const float Turned = 38f;
    private const float FromAbove = 17f;

    private static readonly Vector3 toEye = Vector3.UnitZ * -1f;

    /// <summary>Each pixel is the mean of this many by this many samples.</summary>
    private readonly int fine = width > Large ? 2 : 3;

    private int across;
    private int down;

    // The samples of the strip that is being painted, and its first and last row of samples.
    private float[] depth = [];
    private Vector3[] light = [];
    private int first;
    private int last;

    private Matrix4x4 view;
    private Vector2 middle;
    private float scale;

    public PortraitLight Light { get; init; } = PortraitLight.Day;

    /// <summary>Whether the car stands near the lower edge of the picture, with its shadow, instead of filling the picture.</summary>
    public bool IsOnRoad { get; init; }

    public SKImage Draw(CarShape shape, CarPaint paint)
    {
        Mesh body = CarSculptor.Build(shape, paint).Mesh;
        Mesh front = CarWheel.Build(shape, isFront: true, isPair: true);
        Mesh rear = CarWheel.Build(shape, isFront: false, isPair: true);
        Matrix4x4 atFront = Matrix4x4.CreateTranslation(0f, shape.Wheels.FrontRadius, shape.FrontAxle);
        Matrix4x4 atRear = Matrix4x4.CreateTranslation(0f, shape.Wheels.Radius, shape.RearAxle);
        // Turn the front of the car towards the viewer, who looks along z.
        view = Matrix4x4.CreateRotationY(float.DegreesToRadians(180f - Turned)) * Matrix4x4.CreateRotationX(float.DegreesToRadians(-FromAbove));
        (across, down) = (width * fine, height * fine);
        Frame((body, Matrix4x4.Identity), (front, atFront), (rear, atRear));
        byte[] pixels = Pixels(See(body, Matrix4x4.Identity), See(front, atFront), See(rear, atRear));
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        SKImage car = SKImage.FromPixelCopy(info, pixels);
        return IsOnRoad ? WithShadow(car, info, shape.Size / 2f) : car;
    }

    private SKImage WithShadow(SKImage car, SKImageInfo info, Vector3 half)
    {
        using var surface = SKSurface.Create(info);
        using var builder = new SKPathBuilder();
        builder.AddPoly([OnGround(-half.X, -half.Z), OnGround(half.X, -half.Z), OnGround(half.X, half.Z), OnGround(-half.X, half.Z)], close: true);
        using SKPath shadow = builder.Detach();
        using SKMaskFilter soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width * 0.014f);
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xB8100A2C), MaskFilter = soft };
        surface.Canvas.DrawPath(shadow, paint);
        using (car)
            surface.Canvas.DrawImage(car, 0f, 0f, SKSamplingOptions.Default);
        return surface.Snapshot();

        SKPoint OnGround(float x, float z)
        {
            Vector3 at = Place(new Vector3(x, 0f, z), view) / fine;
            return new SKPoint(at.X, at.Y);
        }
    }

    /// <summary>Chooses the scale and the middle so that the car fills the picture, whatever the car's size.</summary>
    private void Frame(params (Mesh Mesh, Matrix4x4 Place)[] parts)
    {
        var least = new Vector2(float.MaxValue);
        var most = new Vector2(float.MinValue);
        foreach ((Mesh mesh, Matrix4x4 place) in parts)
        {
            Matrix4x4 seen = place * view;
            foreach (ref readonly MeshVertex v in mesh.Vertices.AsSpan())
            {
                Vector3 at = Vector3.Transform(v.Position, seen);
                least = Vector2.Min(least, new Vector2(at.X, at.Y));
                most = Vector2.Max(most, new Vector2(at.X, at.Y));
            }
        }
        middle = (least + most) / 2f;
        Vector2 size = most - least;
        scale = (IsOnRoad ? RoadFill : 0.96f) * MathF.Min(across / size.X, down / size.Y);
        if (IsOnRoad)
            middle.Y = least.Y + (down * RoadFill / 2f / scale);
    }

    private Part See(Mesh mesh, Matrix4x4 place)
    {
        Matrix4x4 seen = place * view;
        MeshVertex[] vertices = mesh.Vertices;
        var places = new Vector3[vertices.Length];
        var lights = new Vector3[vertices.Length];
        for (int i = 0; i < vertices.Length; i++)
        {
            places[i] = Place(vertices[i].Position, seen);
            lights[i] = Lit(vertices[i], seen);
        }
        return new Part(mesh.Indices, places, lights);
    }

    private Vector3 Place(Vector3 position, Matrix4x4 seen)
    {
        Vector3 at = Vector3.Transform(position, seen);
        return new Vector3(((at.X - middle.X) * scale) + (across / 2f), (down / 2f) - ((at.Y - middle.Y) * scale), at.Z);
    }

    private Vector3 Lit(in MeshVertex v, Matrix4x4 seen)
    {
        Vector3 own = Color.Unpack(v.Color).Linear();
        Vector3 n = Vector3.Normalize(Vector3.TransformNormal(v.Normal, seen));
        Vector3 ambient = Vector3.Lerp(Light.Ground, Light.Sky, (n.Y * 0.5f) + 0.5f);
        Vector3 result = own * (ambient + (Light.Sun * MathF.Max((Vector3.Dot(n, Light.ToSun) + 0.22f) / 1.22f, 0f)));
        Vector3 mirrored = Vector3.Reflect(-toEye, n);
        float gloss = MathF.Min(v.Gloss, 1f);
        bool isGlass = v.Gloss > 1.5f;
        float grazing = 1f - Math.Clamp(Vector3.Dot(n, toEye), 0f, 1f);
        float mirror = (gloss * (0.06f + (0.4f * MathF.Pow(grazing, 4f)))) + (isGlass ? 0.12f : 0f);
        result = Vector3.Lerp(result, mirrored.Y > 0f ? Vector3.Lerp(new Vector3(1f, 0.8f, 0.7f), Light.Sky, MathF.Min(mirrored.Y * 2f, 1f)) : Light.Ground, mirror);
        result += Light.Sun * (gloss * 0.5f * MathF.Pow(MathF.Max(Vector3.Dot(mirrored, Light.ToSun), 0f), 24f));
        return Vector3.Lerp(result, own * 1.5f, MathF.Min(v.Glow, 1f));
    }

    private void Add(Part part)
    {
        (uint[] indices, Vector3[] places, Vector3[] lights) = part;
        for (int i = 0; i < indices.Length; i += 3)
        {
            (uint a, uint b, uint c) = (indices[i], indices[i + 1], indices[i + 2]);
            Fill(places[a], places[b], places[c], lights[a], lights[b], lights[c]);
        }
    }

    private void Fill(Vector3 a, Vector3 b, Vector3 c, Vector3 lightA, Vector3 lightB, Vector3 lightC)
    {
        int top = Math.Max((int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y)), first);
        int bottom = Math.Min((int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1, last);
        if (top > bottom)
            return;
        float area = ((b.X - a.X) * (c.Y - a.Y)) - ((b.Y - a.Y) * (c.X - a.X));
        // Skip triangles that are seen from behind or edge-on.
        if (area < 1e-6f)
            return;
        int left = Math.Max((int)MathF.Min(a.X, MathF.Min(b.X, c.X)), 0);
        int right = Math.Min((int)MathF.Max(a.X, MathF.Max(b.X, c.X)) + 1, across - 1);
        for (int y = top; y <= bottom; y++)
        {
            for (int x = left; x <= right; x++)
            {
                float px = x + 0.5f;
                float py = y + 0.5f;
                float shareB = (((px - a.X) * (c.Y - a.Y)) - ((py - a.Y) * (c.X - a.X))) / area;
                float shareC = (((b.X - a.X) * (py - a.Y)) - ((b.Y - a.Y) * (px - a.X))) / area;
                float shareA = 1f - shareB - shareC;
                if (shareA < 0f || shareB < 0f || shareC < 0f)
                    continue;
                float z = (a.Z * shareA) + (b.Z * shareB) + (c.Z * shareC);
                int at = ((y - first) * across) + x;
                if (z >= depth[at])
                    continue;
                depth[at] = z;
                light[at] = (lightA * shareA) + (lightB * shareB) + (lightC * shareC);
            }
        }
    }

    private byte[] Pixels(params ReadOnlySpan<Part> parts)
    {
        var pixels = new byte[width * height * 4];
        depth = new float[across * Strip * fine];
        light = new Vector3[depth.Length];
        for (int y = 0; y < height; y++)
        {
            if (y % Strip == 0)
            {
                first = y * fine;
                last = Math.Min(first + (Strip * fine), down) - 1;
                Array.Fill(depth, float.MaxValue);
                foreach (Part part in parts)
                    Add(part);
            }
            for (int x = 0; x < width; x++)
            {
                Vector3 sum = Vector3.Zero;
                int covered = 0;
                for (int i = 0; i < fine * fine; i++)
                {
                    int at = (((y * fine) + (i / fine) - first) * across) + (x * fine) + (i % fine);
                    if (depth[at] == float.MaxValue)
                        continue;
                    covered++;
                    sum += new Vector3(Shown(light[at].X), Shown(light[at].Y), Shown(light[at].Z));
                }
                int to = ((y * width) + x) * 4;
                pixels[to] = (byte)(sum.X / (fine * fine));
                pixels[to + 1] = (byte)(sum.Y / (fine * fine));
                pixels[to + 2] = (byte)(sum.Z / (fine * fine));
                pixels[to + 3] = (byte)(255 * covered / (fine * fine));
            }
        }
        return pixels;
    }

    /// <summary>Converts light to a colour value of the screen. Bright light is dimmed, so that less of it becomes plain white.</summary>
    private static float Shown(float value) => 255f * MathF.Pow(Math.Clamp(value / (1f + (0.18f * value)), 0f, 1f), 1f / 2.2f);

    /// <summary>A mesh of the car as the viewer sees it: its triangles, and the place and light of each corner.</summary>
    private readonly record struct Part(uint[] Indices, Vector3[] Places, Vector3[] Lights);
}
