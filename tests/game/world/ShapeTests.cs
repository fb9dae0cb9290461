/*
 * Builds the cars and the roadside pieces from their tables and checks the finished meshes for
 * size, triangle count and broken corners. Cars and Surroundings pass the names of all rows to the
 * theories, so a new row is tested without a change here. Sound examines one mesh, and Heights
 * takes the profile of one end of a road piece, so that ends can be compared.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The tables of shapes: each row must build into a shape without faults.</summary>
public class ShapeTests : GameTest
{
    public static TheoryData<string> Cars => [.. CarShapes.All.Select(static shape => shape.Name)];

    public static TheoryData<string> Surroundings => [.. Scenery.All.Select(static scenery => scenery.Name)];

    [Theory]
    [MemberData(nameof(Cars))]
    public void EveryCarBuildsWithinItsSizeAndItsBudget(string name)
    {
        CarShape shape = CarShapes.Get(name);
        CarBody near = CarSculptor.Build(shape, shape.Paints[0]);
        Mesh far = CarSculptor.Build(shape, shape.Paints[^1], isFar: true).Mesh;
        // The front wheel is built singly and counts twice, while the rear pair is one mesh and
        // counts once.
        int wheels = (2 * CarWheel.Build(shape, isFront: true, isPair: false).TriangleCount) + CarWheel.Build(shape, isFront: false, isPair: true).TriangleCount;

        Sound(near.Mesh);
        Sound(far);
        Assert.InRange(near.Mesh.TriangleCount + wheels, 2500, 5600);
        // The wheels count only for the near version. With 4800 triangles there, the far one must
        // stay below 2000.
        Assert.True(far.TriangleCount * 2.4f < near.Mesh.TriangleCount + wheels, $"The far version has too many triangles: {far.TriangleCount}.");
        Assert.NotEmpty(near.Exhausts);
        // Wings, mirrors and loads may stand out, but no car may sink into the road or fill two lanes.
        Assert.InRange(near.Mesh.Min.Y, -0.02f, 0.5f);
        // Max.X is measured from the middle of the car, so it is compared with a little less than
        // half the width: a width of 2 allows 0.9 to 1.85.
        Assert.InRange(near.Mesh.Max.X, shape.Size.X * 0.45f, 1.85f);
        Assert.InRange(near.Mesh.Max.Z - near.Mesh.Min.Z, shape.Size.Z * 0.97f, shape.Size.Z + 1.1f);
    }

    [Fact]
    public void OnlyThePaintOfACarTakesATint()
    {
        CarShape shape = CarShapes.Get("hatchback");
        // With a white body, shading can only give greys, so a coloured corner among the tinted
        // ones must belong to something other than the paint.
        Mesh mesh = CarSculptor.Build(shape, shape.Paints[0] with { Body = Color.White }).Mesh;
        List<Color> painted = [.. mesh.Vertices.Select(static v => Color.Unpack(v.Color)).Where(static c => c.A > 0.5f)];
        // At least an eighth of the corners must take the tint, or the next check could pass on an
        // empty list.
        Assert.InRange(painted.Count, mesh.Vertices.Length / 8, mesh.Vertices.Length);
        Assert.All(painted, static c => Assert.True(c.R == c.G && c.G == c.B, "Something coloured would change with the paint."));
    }

    [Theory]
    [MemberData(nameof(Surroundings))]
    public void EveryPieceOfSomeSurroundingsFitsToEveryOther(string name)
    {
        Scenery scenery = Scenery.Get(name);
        RoadsideLook[] pieces = [.. Enumerable.Range(0, RoadDresser.Variants).Select(variant => RoadsidePiece.Build(scenery, variant))];
        // The start of the first variant is the measure for both ends of all variants. If they
        // agree, the pieces can follow each other in any order without a step.
        Dictionary<float, float> seam = Heights(pieces[0].Ground, 0f);
        foreach (RoadsideLook piece in pieces)
        {
            Sound(piece.Ground);
            Sound(piece.Near);
            Sound(piece.Far);
            Sound(piece.Lights);
            Sound(piece.Glow);
            Assert.InRange(piece.Near.TriangleCount, 500, 13000);
            Assert.True(piece.Far.TriangleCount <= piece.Near.TriangleCount);
            Assert.Equal(seam, Heights(piece.Ground, 0f));
            Assert.Equal(seam, Heights(piece.Ground, RoadSurface.Length));
            // Nothing may stand on the road, except for things that are high enough to drive under.
            Assert.DoesNotContain(piece.Near.Vertices, static v => MathF.Abs(v.Position.X) < 6.9f && v.Position.Y is > 0.1f and < 4.4f);
        }
        Sound(RoadsidePiece.BuildPortal(scenery).Near);
    }

    [Fact]
    public void ARowThatCannotBeReadIsNamed()
    {
        var error = Assert.Throws<System.IO.InvalidDataException>(
            static () => WorldTable.Read("trees", "name\theight\noak\t4\nelm\ttall", static row => row.Single("height")));
        Assert.Contains("elm", error.Message, StringComparison.Ordinal);
    }

    /// <summary>The lowest points at some distances from the middle of the road, on one end of a piece.</summary>
    private static Dictionary<float, float> Heights(Mesh mesh, float z)
    {
        // X is compared exactly, so these must be the very distances at which the ground has its
        // corners.
        float[] columns = [8.3f, 9.6f, 30f, 42f, 85f, 230f];
        var heights = new Dictionary<float, float>();
        foreach (MeshVertex v in mesh.Vertices)
        {
            if (MathF.Abs(v.Position.Z - z) > 0.001f || !columns.Contains(v.Position.X))
                continue;
            float y = MathF.Round(v.Position.Y, 2);
            // Several corners can share a distance: of 0.25 and -0.1 the lower one, -0.1, is kept.
            // Rounding to two digits hides tiny differences between pieces.
            heights[v.Position.X] = heights.TryGetValue(v.Position.X, out float known) ? MathF.Min(known, y) : y;
        }
        return heights;
    }

    private static void Sound(Mesh mesh)
    {
        // A NaN or an infinity in any coordinate makes the squared length infinite or NaN, so one
        // test covers all three.
        foreach (MeshVertex v in mesh.Vertices)
            Assert.True(float.IsFinite(v.Position.LengthSquared()) && MathF.Abs(v.Normal.LengthSquared() - 1f) < 0.01f, $"'{mesh.Name}' has a broken corner at {v.Position}.");
    }
}
