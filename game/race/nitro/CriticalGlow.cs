using System;
using Engine;

/// <summary>Coral light at the edges of the screen while critical nitro burns.</summary>
public sealed class CriticalGlow : Component
{
    private const float RisePerSecond = 7f;
    private const float FallPerSecond = 2.5f;
    private const double BeatSeconds = 0.8;

    private EdgeLight light = null!;
    private float strength;

    public static CriticalGlow Build(Transform parent)
    {
        var glow = parent.Object.Add<CriticalGlow>();
        glow.light = SceneObject.Ui("Edges", parent).Add<EdgeLight>().Filling();
        // Almost transparent, but drawn while the loader hides the race. Otherwise the first frame with visible light would take longer.
        glow.light.Color = Color.White.Fade(0.004f);
        return glow;
    }

    protected override void OnStep()
    {
        bool burns = NitroPanel.instance is { nitroCritAmount: > 0f, animationBlock: false };
        if (!burns && strength <= 0f)
        {
            light.Object.Active = Curtain.HidesRace;
            return;
        }
        strength = Math.Clamp(strength + (Time.unscaledDeltaTime * (burns ? RisePerSecond : -FallPerSecond)), 0f, 1f);
        light.Object.Active = strength > 0f;
        float beat = 0.85f + (0.15f * MathF.Sin((float)(Clock.UnscaledTimeAsDouble % BeatSeconds / BeatSeconds) * MathF.Tau));
        light.Color = Color.White.Fade(strength * beat);
    }
}
