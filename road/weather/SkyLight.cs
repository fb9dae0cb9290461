using System;
using System.Numerics;
using Engine;

/// <summary>Computes the light of the world from the scenery, the time of day, rain and tunnels. Each of them changes smoothly.</summary>
[StepOrder(-50)]
public sealed class SkyLight : Component
{
    /// <summary>Seconds in which the light changes from one scenery to the next. Behind a tunnel it changes immediately.</summary>
    private const float PlaceSeconds = 20f;
    private const float TunnelSeconds = 0.9f;
    private const float RainSeconds = 4f;
    private const float BossSeconds = 1.6f;

    /// <summary>Each frame, the sun turns by a share of the remaining angle: this number times the frame's seconds.</summary>
    private const float TurnRate = 8f;

    /// <summary>The light of a boss fight: low, red, and from ahead.</summary>
    private static readonly Daylight bossLight = Daylights.Dusk with
    {
        Sun = Color.Hex(0xffb896),
        SunStrength = 2.2f,
        SkyLight = Color.Hex(0xa898f0),
        GroundLight = Color.Hex(0x6a3a78),
        Horizon = Color.Hex(0xff6a3c),
        MiddleSky = Color.Hex(0xb02f5a),
        HighSky = Color.Hex(0x2a1450),
        Exposure = 0.86f,
    };

    private static readonly Color wetRoad = Color.Hex(0x97a3b5);
    private static readonly Color bossRoad = Color.Hex(0x6f5c8c);
    private static readonly Color nightRoad = Color.Hex(0x9280ae);

    /// <summary>Returns whether a boss fight is running.</summary>
    public Func<bool> isBossFight = static () => false;

    /// <summary>The sun's light turns with this object. The race chooses the angles that suit the model of the player's car.</summary>
    public Transform? sun;

    private Scenery? place;
    private Daylight from = Daylight.Noon;
    private Daylight to = Daylight.Noon;
    private float placeShare = 1f;
    private float rain;
    private float tunnel;
    private float boss;
    private Quaternion turn = Quaternion.Identity;

    /// <summary>Makes the next change of scenery immediate, without a blend from the last one.</summary>
    public void Arrive() => place = null;

    protected override void OnStep()
    {
        Follow();
        Weather? weather = Weather.instance;
        float atmosphere = ShaderGlobals.GetFloat(Weather.Atmosphere);
        float night = Math.Clamp(weather is { lightningActive: true } ? weather.actualState : atmosphere, 0f, 1f);
        rain = Approach(rain, weather is { rainActive: true } ? 1f : 0f, RainSeconds);

        Daylight light = placeShare < 1f ? Daylight.Lerp(from, to, placeShare) : to;
        // Between day and night there is a red dusk.
        if (night > 0f)
            light = night < 0.5f ? Daylight.Lerp(light, Daylights.Dusk, night * 2f) : Daylight.Lerp(Daylights.Dusk, Daylights.Night, (night * 2f) - 1f);
        if (rain > 0f)
            light = Daylight.Lerp(light, Daylights.Rain, rain * (1f - (0.55f * night)));
        boss = Approach(boss, isBossFight() ? 1f : 0f, BossSeconds);
        if (boss > 0f)
            light = Daylight.Lerp(light, bossLight, 0.62f * Smooth(boss) * (1f - (0.6f * night)));
        // The land behind a tunnel's end gets the tunnel's light, too. From dusk (0.5) on this light counts less, or that land would look sunny.
        if (tunnel > 0f)
        {
            float sunShadows = light.Shadows * (1f - tunnel);
            light = Daylight.Lerp(light, Daylights.Tunnel, tunnel * (1f - MathF.Min(1.2f * night, 0.6f))) with { Shadows = sunShadows };
        }
        float thicker = ShaderGlobals.GetFloat(ShaderGlobalVariableSetter.FogVector, 1f);
        Lighting.Now = light with { ToLight = Turn(light.ToLight), FogDensity = light.FogDensity * thicker };
        Lighting.Flash = weather is { lightningActive: true } && tunnel < 0.5f ? 1f : 0f;
        Lighting.Wetness = MathF.Max(MathF.Max(rain, 0.85f * Smooth(night)), 0.3f * tunnel);
        NightLights.Level = MathF.Max(MathF.Max(night, 0.6f * rain), tunnel);
        Color dryRoad = Color.Lerp(Color.Lerp(Color.White, bossRoad, Smooth(boss)), nightRoad, Smooth(night));
        RoadMaterials.Asphalt.Color = Color.Lerp(dryRoad, wetRoad, rain * (1f - night));
    }

    private static float Smooth(float t) => t * t * (3f - (2f * t));

    private static float Approach(float value, float goal, float seconds)
    {
        float step = Clock.DeltaTime / seconds;
        return value < goal ? MathF.Min(value + step, goal) : MathF.Max(value - step, goal);
    }

    /// <summary>Follows the scenery and the tunnels in which the player drives.</summary>
    private void Follow()
    {
        Scenery? here = ModuleTrackController.instance?.PieceAt()?.Scenery;
        bool inside = here is { Name: Scenery.Tunnel };
        tunnel = Approach(tunnel, inside ? 1f : 0f, TunnelSeconds);
        placeShare = MathF.Min(placeShare + (Clock.DeltaTime / PlaceSeconds), 1f);
        if (here == null || inside || here == place)
            return;
        from = place == null || tunnel > 0.5f ? here.Light : Daylight.Lerp(from, to, placeShare);
        to = here.Light;
        placeShare = place == null || tunnel > 0.5f ? 1f : 0f;
        place = here;
    }

    private Vector3 Turn(Vector3 toLight)
    {
        if (!Life.Alive(sun))
            return toLight;
        turn = Quaternion.Slerp(turn, sun.LocalRotation, MathF.Min(Clock.DeltaTime * TurnRate, 1f));
        return Vector3.Transform(toLight, turn);
    }
}
