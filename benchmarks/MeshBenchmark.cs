/*
 * Times the engine's painter against BareLoop on one scene that Build creates. A few frames run
 * before the measuring, and Pair then calls both ways in turn and prints their ratio. Both draw
 * the same array of things.
 */
using System.Numerics;
using Engine;
using Silk.NET.OpenGL;

namespace Benchmarks;

/// <summary>300 meshes in 10 materials, drawn by the engine and by a bare loop with the same shader.</summary>
internal static class MeshBenchmark
{
    private const int Count = 300;

    public static void Run()
    {
        Headless.Start();
        using var display = Display.Open("benchmark", 64, 64, offscreen: true);
        using var painter = new Painter(display.Graphics);
        Renderer.Attach(painter);
        Screen.Resize(270, 480);
        // The bare loop has no shadow pass, so the engine must not draw one either.
        Lighting.ShadowsOn = false;
        MeshRenderer[] things = Build();
        Headless.Frames(3);
        GL gl = display.Graphics.Gl;
        using var bare = new BareLoop(display.Graphics, things);
        Pair.Compare(
            "300 meshes in 10 materials",
            1.3,
            "engine",
            () =>
            {
                painter.Draw();
                // Finish waits for the GPU. Without it, the time would cover little more than
                // handing over the commands.
                gl.Finish();
            },
            "bare GL loop",
            () =>
            {
                bare.Draw();
                gl.Finish();
            });
        // Detached here, because the painter is disposed at the end of this method.
        Renderer.Attach(null);
    }

    private static MeshRenderer[] Build()
    {
        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0f, 5f, -9.4f);
        camera.Transform.LookAt(new Vector3(0f, 1.5f, 9f));
        camera.Clear = CameraClear.Color;
        var materials = new Material[10];
        var meshes = new Mesh[30];
        for (int i = 0; i < materials.Length; i++)
            materials[i] = new Material("material " + i);
        for (int i = 0; i < meshes.Length; i++)
        {
            // The colour grows by 5, 3 and 1 in its three channels. The last ball gets 0xC1C7BD,
            // so no channel overflows into the next.
            var builder = new MeshBuilder { Paint = Color.Hex((uint)(0x3070a0 + (i * 0x050301))) };
            builder.Ball(Vector3.Zero, new Vector3(0.6f), 9, 7);
            meshes[i] = builder.Build("ball " + i);
        }
        var things = new MeshRenderer[Count];
        for (int i = 0; i < Count; i++)
        {
            things[i] = new SceneObject("Thing").Add<MeshRenderer>();
            things[i].Mesh = meshes[i % meshes.Length];
            // Things 0 to 29 get material 0, 30 to 59 material 1, and so on, which is the sorted
            // order that BareLoop expects. No two things share both mesh and material.
            things[i].Material = materials[i * materials.Length / Count];
            // Layers of 6 by 3, with whole-number divisions: thing 20 stands at (-0.5, 0, 6).
            things[i].Transform.Position = new Vector3((i % 6) - 2.5f, i / 6 % 3 * 1.5f, 4f + (i / 18 * 2f));
        }
        return things;
    }
}
