/*
 * Builds a scene of 300 turning boxes and a particle source, runs 120 frames to get past one-time
 * allocations, and then averages the bytes that 120 more frames allocate.
 */
using System;
using System.Numerics;
using Engine;

namespace Benchmarks;

/// <summary>How many bytes a steady frame with meshes and particles allocates.</summary>
internal static class FrameBenchmark
{
    public static void Run()
    {
        Headless.Start();
        using var offscreen = new Offscreen();
        Screen.Resize(270, 480);
        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0f, 5f, -9f);
        var builder = new MeshBuilder();
        builder.Box(Vector3.Zero, Vector3.One);
        Mesh box = builder.Build("box");
        for (int i = 0; i < 300; i++)
        {
            MeshRenderer thing = new SceneObject("Thing").Add<Turner>().Object.Add<MeshRenderer>();
            thing.Mesh = box;
            thing.Transform.Position = new Vector3((i % 10) - 4.5f, 0f, i / 10f);
        }
        new SceneObject("Sparks").Add<Particles>().Rate = 60f;
        Headless.Frames(120);
        // This counter covers the current thread only, so allocations on other threads don't show.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Headless.Frames(120);
        // The division is between integers: 12,000 bytes print as 100, but a total below 120
        // prints as 0.
        Console.WriteLine($"Bytes allocated in a steady frame: {(GC.GetAllocatedBytesForCurrentThread() - before) / 120} (aim: 0)");
    }

    private sealed class Turner : Component
    {
        /// <summary>
        /// Turning by elapsed time changes the transforms during the measured frames, so the scene
        /// doesn't stand still.
        /// </summary>
        protected internal override void OnStep() => Transform.Rotate(new Vector3(0f, 90f * Clock.DeltaTime, 0f));
    }
}
