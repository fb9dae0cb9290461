/*
 * Sorts the sprites and particles on a camera's layers into three lists of quads, then draws each
 * list that isn't empty with one instanced call. Collect must run first for each camera, because
 * it empties and refills the lists, which DrawShades and DrawLights only read. All draws share one
 * vertex array and one buffer, and Draw replaces the buffer's content each time.
 */
using System;
using System.Collections.Generic;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws all sprites and particles of a camera in three calls: shade, lit quads, and quads that add light.</summary>
internal sealed unsafe class SpritePass : IDisposable
{
    private readonly GL gl;
    private readonly ShaderProgram program;
    private readonly uint vertexArray;
    private readonly uint buffer;
    private readonly QuadList shades = new();
    private readonly QuadList lit = new();
    private readonly QuadList lights = new();

    public SpritePass(Graphics graphics)
    {
        gl = graphics.Gl;
        program = new ShaderProgram(gl, "sprite");
        vertexArray = gl.GenVertexArray();
        gl.BindVertexArray(vertexArray);
        buffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        uint stride = (uint)sizeof(Quad);
        // The offsets follow the fields of Quad: three vectors of 12 bytes each, the colour at 36
        // and four single bytes at 40. Change them together with that struct. Each pointer also
        // remembers the buffer bound at this moment.
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, stride, (void*)0);
        gl.VertexAttribPointer(1, 3, VertexAttribPointerType.Float, false, stride, (void*)12);
        gl.VertexAttribPointer(2, 3, VertexAttribPointerType.Float, false, stride, (void*)24);
        // Normalized, so a colour byte of 255 arrives as 1; the bytes of the next attribute arrive
        // as plain numbers up to 255.
        gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)36);
        gl.VertexAttribPointer(4, 4, VertexAttribPointerType.UnsignedByte, false, stride, (void*)40);
        for (uint i = 0; i < 5; i++)
        {
            gl.EnableVertexAttribArray(i);
            // Advances once per quad, so all four corners read the same Quad.
            gl.VertexAttribDivisor(i, 1);
        }
    }

    public void Collect(Camera camera)
    {
        shades.Clear();
        lit.Clear();
        lights.Clear();
        var view = new QuadView(camera);
        List<Sprite> sprites = DrawList.Sprites;
        for (int i = 0; i < sprites.Count; i++)
        {
            Sprite sprite = sprites[i];
            if ((camera.LayerMask & (1 << sprite.Object.Layer)) == 0 || sprite.Color.A <= 0f)
                continue;
            (sprite.Shape == SpriteShape.Shade ? shades : lights).Add() = sprite.ToQuad(view);
        }
        List<Particles> emitters = DrawList.Particles;
        for (int i = 0; i < emitters.Count; i++)
        {
            Particles emitter = emitters[i];
            if ((camera.LayerMask & (1 << emitter.Object.Layer)) != 0)
                emitter.AddQuads(emitter.IsAdditive ? lights : lit, view);
        }
    }

    /// <summary>Draws the patches of shade. They come before transparent meshes.</summary>
    public void DrawShades() => Draw(shades, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One);

    public void DrawLights()
    {
        // Lit quads cover what is behind them, so they would dim the added light if they came
        // after it.
        Draw(lit, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One);
        Draw(lights, BlendingFactor.One, BlendingFactor.Zero);
    }

    /// <summary>Draws two invisible quads, one for each way of blending, so that the driver compiles the shader for both.</summary>
    public void DrawUnseen()
    {
        // This overwrites what Collect gathered, so Collect must run again before the next real
        // draw. A default quad has edges of zero length.
        lit.Clear();
        lit.Add() = default;
        lights.Clear();
        lights.Add() = default;
        DrawLights();
    }

    public void Dispose()
    {
        program.Dispose();
        gl.DeleteVertexArray(vertexArray);
        gl.DeleteBuffer(buffer);
    }

    /// <summary>
    /// The background's colour and opacity are multiplied by behind; opacity scales the alpha that
    /// the quad adds. For example, a quad with alpha 0.25 over an opacity of 0.8 gives 0.25 + 0.8 x
    /// 0.75 = 0.85. With One and Zero, the quad adds its colour and the picture's opacity stays
    /// 0.8.
    /// </summary>
    private void Draw(QuadList quads, BlendingFactor behind, BlendingFactor opacity)
    {
        if (quads.Count == 0)
            return;
        program.Use();
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        gl.BufferData(BufferTargetARB.ArrayBuffer, quads.Quads, BufferUsageARB.StreamDraw);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        // Without depth writes, a quad can't hide the quads drawn after it.
        gl.DepthMask(false);
        gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, behind, opacity, behind);
        gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, 4, (uint)quads.Count);
        gl.DepthMask(true);
        gl.Disable(EnableCap.Blend);
        gl.Enable(EnableCap.CullFace);
    }
}
