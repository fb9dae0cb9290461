/*
 * Builds small meshes with MeshBuilder and checks the finished Mesh by its numbers, without
 * drawing anything. The volume, summed up from the triangles, shows whether a surface is closed
 * and faces outwards, and the number of vertices shows which corners are shared. Box supplies a
 * plain cube where a test needs a ready mesh, while Volume and Round turn results into values that
 * can be compared.
 */
using System;
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class MeshBuilderTests
{
    public static readonly TheoryData<string, float> Solids = new()
    {
        { "box", 6f },
        { "bevelled box", 6f },
        { "hull", 6f },
        { "prism", 4f },
        { "cylinder", MathF.PI },
        { "ball", 4f / 3f * MathF.PI },
        { "tube", MathF.PI },
        { "mirrored", 12f },
        { "turned inside out", 6f },
    };

    /// <summary>The volume is computed from the faces. It is right only if the surface is closed and all faces look outwards.</summary>
    [Theory]
    [MemberData(nameof(Solids))]
    public void SolidShapesAreClosedAndLookOutwards(string shape, float volume)
    {
        var b = new MeshBuilder();
        var size = new Vector3(1f, 2f, 3f);
        switch (shape)
        {
            case "box": b.Box(Vector3.One, size); break;
            case "bevelled box": b.BevelledBox(Vector3.One, size, 0.01f); break;
            // Moving one end sideways by 0.3 only shears the body, so the volume stays 1 * 2 * 3 =
            // 6.
            case "hull": b.Hull(Vector3.One, size / 2f, size / 2f, new Vector3(0.3f, 0f, 0f)); break;
            // The outline covers 1 by 2 and the ends lie at 1 and 3, so the volume is 2 * 2 = 4.
            case "prism": b.Prism([new(0f, 0f), new(0f, 2f), new(1f, 2f), new(1f, 0f)], 1f, 3f); break;
            case "cylinder": b.Cylinder(Vector3.One, 1f, 1f, 1f, 90); break;
            case "ball": b.Ball(Vector3.One, Vector3.One, 60, 60); break;
            case "tube": b.Tube([Vector3.Zero, new(0f, 0f, 0.4f), new(0f, 0f, 1f)], 1f, 90); break;
            case "mirrored":
                b.Mirrored = true;
                // The box reaches from x = 4.5 to 5.5, so its mirror image stands apart from it
                // and both add up to 12.
                b.Box(new Vector3(5f, 0f, 0f), size);
                break;
            default:
                // A negative scale reverses the winding of the triangles. Unless the builder turns
                // them back, the volume comes out as -6.
                b.Push(Matrix4x4.CreateScale(1f, -1f, 1f));
                b.Box(Vector3.One, size);
                b.Pop();
                break;
        }
        // The 3 % leave room for the bevel and for flat facets in place of round surfaces.
        Assert.Equal(volume, Volume(b.Build(shape)), volume * 0.03f);
    }

    [Fact]
    public void OnlyFacesThatMeetAtASmallAngleAreSmoothed()
    {
        Assert.Equal(24, Box(0.5f).Vertices.Length);
        var drum = new MeshBuilder();
        drum.Cylinder(Vector3.Zero, 1f, 1f, 1f, 24);
        // One round side and two flat ends: each corner of the rim counts twice.
        Assert.Equal((24 * 4) + 2, drum.Build("drum").Vertices.Length);
        // Without smoothing, a corner of the rim needs one vertex for the end and one for each of
        // the two sides that meet there. That makes 3 on each of two rims, so 6 per side, plus the
        // two centres.
        var facets = new MeshBuilder { Smoothing = 0f };
        facets.Cylinder(Vector3.Zero, 1f, 1f, 1f, 24);
        Assert.Equal((24 * 6) + 2, facets.Build("facets").Vertices.Length);
    }

    [Fact]
    public void ACopiedMeshIsPlacedTintedAndStillLooksOutwardsWhenMirrored()
    {
        var b = new MeshBuilder { Mirrored = true };
        b.Push(new Vector3(4f, 0f, 0f), yaw: 90f, scale: 2f);
        b.Append(Box(1f), new Color(1f, 0.5f, 0f));
        b.Pop();
        Mesh mesh = b.Build("copies");
        // The scale of 2 turns a volume of 1 into 8, and the mirror image doubles it to 16.
        Assert.Equal(16f, Volume(mesh), 0.01f);
        Assert.Equal(new Vector3(-5f, -1f, -1f), Round(mesh.Min));
        Assert.All(mesh.Vertices, v => Assert.Equal(new Color(1f, 0.5f, 0f).Packed(), v.Color));
        // The sign of x picks the centre of the copy that the vertex belongs to, 4 or -4. An
        // outward normal points away from that centre.
        Assert.All(mesh.Vertices, v => Assert.True(Vector3.Dot(v.Normal, v.Position - new Vector3(4f * MathF.Sign(v.Position.X), 0f, 0f)) > 0f));
    }

    [Fact]
    public void PackedTrianglesComeBackBitForBit()
    {
        // The ball has so many triangles that packing them takes several chunks, and the last chunk isn't full.
        var b = new MeshBuilder { PaintAt = static p => new Paint(new Color(p.X, p.Y, p.Z), p.X, p.Y) };
        b.Ball(Vector3.Zero, Vector3.One, 71, 37);
        Mesh mesh = b.Build("ball");
        // Both arrays are fetched before Pack, so that they can be compared with what the mesh
        // returns afterwards.
        MeshVertex[] vertices = mesh.Vertices;
        uint[] indices = mesh.Indices;
        mesh.Pack();
        Assert.True(mesh.IsPacked);
        Assert.Equal(vertices, mesh.Vertices);
        Assert.Equal(indices, mesh.Indices);
    }

    private static Mesh Box(float size)
    {
        var b = new MeshBuilder();
        b.Box(Vector3.Zero, new Vector3(size));
        return b.Build("box");
    }

    private static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3));

    private static float Volume(Mesh mesh)
    {
        float sum = 0f;
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            Vector3 a = mesh.Vertices[mesh.Indices[i]].Position;
            Vector3 b = mesh.Vertices[mesh.Indices[i + 1]].Position;
            Vector3 c = mesh.Vertices[mesh.Indices[i + 2]].Position;
            // This is the signed volume of the tetrahedron between the triangle and the origin.
            // Faces that look towards the origin count negatively, so a closed surface gives its
            // volume wherever it lies.
            sum += Vector3.Dot(a, Vector3.Cross(b, c)) / 6f;
        }
        return sum;
    }
}
