using System;
using System.Numerics;
using Engine;

/// <summary>The fire of one exhaust: a flickering flame with sparks.</summary>
public sealed class NitroPipeScript : Component
{
    private const float Radius = 0.1f;
    private const float Length = 1.7f;

    /// <summary>How much the flame's length flickers.</summary>
    private const float Flicker = 0.15f;

    private static readonly Material fire = new("nitro flame") { Blending = Blending.Additive, IsTwoSided = true };

    public Particles? particle;

    private MeshRenderer flame = null!;
    private Sprite halo = null!;
    private float age;

    /// <summary>Builds the fire as a child of an exhaust's anchor.</summary>
    public static NitroPipeScript Create(Transform? parent)
    {
        NitroPipeScript pipe = new SceneObject("NitroPipe", parent).Add<NitroPipeScript>();
        pipe.flame = new SceneObject("Flame", pipe.Transform).Add<MeshRenderer>();
        pipe.flame.Material = fire;
        pipe.flame.CastsShadow = false;
        pipe.halo = new SceneObject("Halo", pipe.Transform).Add<Sprite>();
        pipe.halo.Size = new Vector2(0.9f);
        Particles sparks = new SceneObject("Sparks", pipe.Transform).Add<Particles>();
        sparks.Rate = 46f;
        sparks.Capacity = 46;
        sparks.Direction = -Vector3.UnitZ;
        sparks.Spread = 16f;
        sparks.Speed = new Span(7f, 15f);
        sparks.Life = new Span(0.25f, 0.6f);
        sparks.Size = new Span(0.05f, 0.1f);
        sparks.Stretch = 5f;
        sparks.Gravity = new Vector3(0f, -4f, 0f);
        sparks.IsLocal = true;
        pipe.particle = sparks;
        return pipe;
    }

    public void SetNitroColor(Color color)
    {
        particle?.Colors = [Color.Lerp(color, Color.White, 0.7f), Color.Lerp(color, Color.White, 0.3f)];
        flame.Mesh = FlameShape.Of(color);
        halo.Color = Color.Lerp(color, Color.White, 0.3f).Fade(0.4f);
    }

    protected override void OnStep()
    {
        age += Time.deltaTime;
        Burn();
    }

    /// <summary>Sets the flame's shape now, because the flame can be drawn before its next step.</summary>
    protected override void OnEnabled() => Burn();

    private void Burn()
    {
        if (flame == null)
            return;
        // The sum of two sine waves looks random, but uses no random numbers.
        float beat = (MathF.Sin(age * 61f) * 0.6f) + (MathF.Sin(age * 37f) * 0.4f);
        flame.Transform.LocalScale = new Vector3(Radius, Radius, Length * (1f + (Flicker * beat)));
    }
}
