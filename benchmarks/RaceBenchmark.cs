/*
 * Plays the race for some seconds to reach a typical moment, and then times the painter's whole
 * frame against BareLoop. No frames run during the comparison, so the list of visible meshes and
 * their shapes are taken just once.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine;

namespace Benchmarks;

/// <summary>Compares a whole frame of the race, including shadows, sky and UI, with a bare pass over its solid meshes.</summary>
internal static class RaceBenchmark
{
    private const double SecondsOfRace = 12;

    public static void Run()
    {
        Headless.Start(typeof(GameController).Assembly);
        using var display = Display.Open("benchmark", 64, 64, offscreen: true);
        using var painter = new Painter(display.Graphics);
        Renderer.Attach(painter);
        // Seeded before the scene opens, so that random choices made while it loads start from the
        // same state.
        Rng.Seed(1);
        GameScenes.Open(SceneNames.Track);
        painter.IsBlind = true;
        Headless.Run(SecondsOfRace);
        painter.IsBlind = false;
        Headless.Frames(3);
        (int calls, int triangles) = Renderer.Cost;

        Vector3 eye = World.All<Camera>(includeInactive: false).First(static c => c.Target == null).Transform.Position;
        // Sorted by material, as BareLoop expects, and stored in an array because the next line
        // goes through it again and the indices must match.
        MeshRenderer[] seen = [.. DrawList.Meshes.Where(static m => m.IsVisible && m.Material.Blending == Blending.Opaque).OrderBy(static m => m.Material.Id)];
        // Shape measures from the eye to the nearest point of the mesh's box. A box 30 away with
        // FarFrom 25 gives the far mesh, if there is one; an eye inside the box has distance 0 and
        // gives the near one.
        using var bare = new BareLoop(display.Graphics, seen, [.. seen.Select(m => Shape(m, eye))]);
        Console.WriteLine($"A race frame: {calls} calls, {triangles} triangles");
        Pair.Compare("A whole race frame", 2.5, "with all", () => Finish(painter.Draw), "bare pass", () => Finish(bare.Draw));
        Renderer.Attach(null);

        void Finish(Action draw)
        {
            draw();
            display.Graphics.Gl.Finish();
        }
    }

    /// <summary>The mesh that the renderer takes at this distance.</summary>
    private static Mesh Shape(MeshRenderer one, Vector3 eye) =>
        one.FarMesh != null && Vector3.Distance(eye, Vector3.Clamp(eye, one.Min, one.Max)) > one.FarFrom ? one.FarMesh : one.Mesh!;
}
