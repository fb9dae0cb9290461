using System;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws the sky, its sun and its stars wherever nothing else was drawn.</summary>
internal sealed class SkyPass : IDisposable
{
    /// <summary>A grid of 20 x 40 cells, each with two triangles; the same numbers are in sky.vert.</summary>
    private const uint Corners = 20 * 40 * 6;

    /// <summary>The number of places for stars; the same number is in stars.vert.</summary>
    private const uint Places = 56 * 56;

    /// <summary>Half the width of the square around the sun's disc, at a distance of 1.</summary>
    private const float DiscReach = 0.06f;

    private readonly GL gl;
    private readonly ShaderProgram gradient;
    private readonly ShaderProgram disc;
    private readonly ShaderProgram stars;
    private readonly int place;
    private readonly uint empty;

    public SkyPass(Graphics graphics)
    {
        gl = graphics.Gl;
        gradient = new ShaderProgram(gl, "sky");
        disc = new ShaderProgram(gl, "sky", "#define DISC");
        stars = new ShaderProgram(gl, "stars");
        place = disc.Uniform("uPlace");
        empty = gl.GenVertexArray();
    }

    public void Draw(in Daylight light, in FrameBlock frame)
    {
        gl.BindVertexArray(empty);
        gl.Disable(EnableCap.CullFace);
        gl.DepthMask(false);
        gradient.Use();
        gl.DrawArrays(PrimitiveType.Triangles, 0, Corners);
        if (light.Disc > 0f)
        {
            var sun = new Vector3(frame.VisibleSun.X, frame.VisibleSun.Y, frame.VisibleSun.Z);
            DrawDisc(frame, sun);
            if (frame.HighSky.W > 0f)
                DrawDisc(frame, sun with { Y = -sun.Y });
        }
        if (light.Stars > 0f)
            DrawStars(Places);
        gl.DepthMask(true);
        gl.Enable(EnableCap.CullFace);
    }

    /// <summary>Draws a sun and stars outside the picture, so that the driver compiles their shaders.</summary>
    public void DrawUnseen()
    {
        gl.BindVertexArray(empty);
        DrawDisc(new Vector4(4f, 4f, 0f, 0f));
        DrawStars(1);
    }

    public void Dispose()
    {
        gradient.Dispose();
        disc.Dispose();
        stars.Dispose();
        gl.DeleteVertexArray(empty);
    }

    /// <summary>The disc has a sharp edge, so a shader of its own computes each pixel around it.</summary>
    private void DrawDisc(in FrameBlock frame, Vector3 sun)
    {
        float ahead = Along(frame.Forward, sun);
        if (ahead <= 0f)
            return;
        float across = Along(frame.Right, frame.Right);
        float up = Along(frame.Up, frame.Up);
        DrawDisc(new Vector4(
            Along(frame.Right, sun) / (across * ahead), Along(frame.Up, sun) / (up * ahead), DiscReach / (MathF.Sqrt(across) * ahead), DiscReach / (MathF.Sqrt(up) * ahead)));
    }

    private void DrawDisc(Vector4 around)
    {
        disc.Use();
        gl.Uniform4(place, around.X, around.Y, around.Z, around.W);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 6);
    }

    private void DrawStars(uint places)
    {
        stars.Use();
        gl.Enable(EnableCap.Blend);
        gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.Zero, BlendingFactor.One);
        gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, 4, places);
        gl.Disable(EnableCap.Blend);
    }

    private static float Along(Vector4 axis, Vector4 way) => Along(axis, new Vector3(way.X, way.Y, way.Z));

    private static float Along(Vector4 axis, Vector3 way) => Vector3.Dot(new Vector3(axis.X, axis.Y, axis.Z), way);
}
