/*
 * Builds four bolt meshes once and shows one of them while the weather's lightning flag is set
 * outside tunnels. Create makes the scene objects and the meshes. OnStep then compares the flag
 * with the renderer's Enabled, which is the only record of a running flash.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>A flash of lightning in the distance. Each has a random place and one of four shapes.</summary>
public sealed class LightningBolt : Component
{
    private const int Shapes = 4;
    private const int Kinks = 11;

    private static readonly Material light = new("lightning") { Bends = false, Blending = Blending.Additive, IsTwoSided = true, FixedFog = 0f };

    private readonly Mesh[] meshes = new Mesh[Shapes];
    private MeshRenderer bolt = null!;

    public static LightningBolt Create(Transform parent)
    {
        LightningBolt lightning = new SceneObject("Lightning", parent).Add<LightningBolt>();
        lightning.bolt = new SceneObject("Bolt", lightning.Transform).Add<MeshRenderer>();
        lightning.bolt.Material = light;
        lightning.bolt.CastsShadow = false;
        lightning.bolt.Enabled = false;
        // When nothing is drawn, no mesh is built and the entries stay null.
        for (int i = 0; i < Shapes && Renderer.IsDrawing; i++)
        {
            lightning.meshes[i] = Build(i);
            Renderer.Prepare(lightning.meshes[i]);
        }
        return lightning;
    }

    protected override void OnStep()
    {
        bool strikes = Weather.instance is { lightningActive: true } && !TunnelTrigger.isInTunnel;
        // Only a change gets past this line, so a bolt keeps its shape and place for the whole
        // flash.
        if (strikes == bolt.Enabled)
            return;
        bolt.Enabled = strikes;
        if (!strikes || MainCam.GetCameraTransform() is not { } camera)
            return;
        bolt.Mesh = meshes[Rng.Range(0, Shapes)];
        bolt.Transform.Position = new Vector3(Rng.Range(-130f, 130f), 0f, camera.Position.Z + 420f);
    }

    private static Mesh Build(int variant)
    {
        var b = new MeshBuilder();
        // A fixed seed for each variant gives the same four shapes in every run.
        var dice = new Random(variant + 11);
        // Eleven steps of 16 to 24 units lead down from 230, so the trunk ends between 54 and -34.
        Branch(new Vector3(0f, 230f, 0f), 20f, 2.2f, Kinks, 0);
        return b.Build("lightning");

        void Branch(Vector3 at, float step, float wide, int left, int depth)
        {
            for (int i = 0; i < left; i++)
            {
                Vector3 next = at + new Vector3((dice.NextSingle() - 0.5f) * step * 1.5f, -step * (0.8f + (dice.NextSingle() * 0.4f)), 0f);
                float end = wide * 0.9f;
                b.Paint = new Paint(Color.Hex(0xf4f8ff, 1f), 0f, 1.5f);
                b.Quad(at + new Vector3(-wide / 2f, 0f, 0f), at + new Vector3(wide / 2f, 0f, 0f), next + new Vector3(end / 2f, 0f, 0f), next + new Vector3(-end / 2f, 0f, 0f));
                // A branch of depth 2 can't fork, which ends the recursion. Forks use the same
                // dice, so one more draw changes the rest of the shape.
                if (depth < 2 && dice.Next(3) == 0)
                    Branch(next, step * 0.8f, wide * 0.5f, 3 + dice.Next(3), depth + 1);
                (at, wide) = (next, end);
            }
        }
    }
}
