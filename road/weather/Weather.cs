using System;
using Engine;

/// <summary>The time of day, which changes in an endless circle, and showers.</summary>
public sealed partial class Weather : Component
{
    public const string Atmosphere = "_SkyboxAtmosphere";
    public const string WeatherLight = "_WeatherLight";

    /// <summary>Subtracted from the darkness (0 by day, 1 at night) during a flash of lightning.</summary>
    private const float LightningLight = 2f;

    public WeatherMaterial[] buildingsMat = [];
    public WeatherMaterial backgroundMat = new();

    /// <summary>Game time at which the present state ends.</summary>
    public float timeToReach;

    /// <summary>Seconds that each state lasts.</summary>
    public float[] timeOfEachState = [0f, 0f, 0f, 0f];

    /// <summary>The part of the day. <see cref="minState"/>, <see cref="maxState"/> and <see cref="actualState"/> say how dark it is.</summary>
    public State state;
    public int stateNum;

    /// <summary>How dark it is by day.</summary>
    public float minState;

    /// <summary>How dark it is at night.</summary>
    public float maxState = 1f;
    public bool updateShader = true;
    public float difference;

    /// <summary>How dark it is now, from <see cref="minState"/> to <see cref="maxState"/>.</summary>
    public float actualState;
    public float buildingsLight;
    public float buildingsLightMin = 0.3f;
    public float weatherLightMin = 0.5f;

    /// <summary>The parts of the day.</summary>
    public enum State
    {
        Day,
        DayToNight,
        Night,
        NightToDay,
    }

    public static Weather? instance => World.One<Weather>();

    /// <summary>Changes to the next part of the day, and sometimes starts a shower.</summary>
    public void SwitchState()
    {
        state = state == State.NightToDay ? State.Day : state + 1;
        stateNum = (int)state;
        timeToReach = Time.time + timeOfEachState[stateNum];
        if (!rainActive && Rng.Range(0f, 100f) < rainChance)
            StartRain();
    }

    /// <summary>Sets how dark it is, for everything that depends on it: 0 by day to 1 at night.</summary>
    public void SetAtmosphere(float value)
    {
        if (!updateShader)
            return;
        if (lightningActive)
            value -= LightningLight;
        ShaderGlobals.Set(Atmosphere, value);
        buildingsLight = MathF.Max(1f - value, buildingsLightMin);
        foreach (WeatherMaterial material in buildingsMat)
        {
            if (buildingsLight <= 1f)
                material.LightmapMult = Math.Clamp(buildingsLight, 0.6f, 1f);
            float brightness = Math.Clamp(buildingsLight, 0.5f, 1f);
            backgroundMat.Brightness = brightness;
            ShaderGlobalVariableSetter.instance?.fogBrightness = brightness;
            buildingsLight = MathF.Max(buildingsLight, weatherLightMin);
        }
        ShaderGlobals.Set(WeatherLight, buildingsLight);
    }

    /// <summary>Keeps it as bright as by day until <see cref="StartShadersUpdate"/>.</summary>
    public void StopShadersUpdate()
    {
        SetAtmosphere(0f);
        updateShader = false;
    }

    public void StartShadersUpdate() => updateShader = true;

    protected override void OnStart()
    {
        stateNum = (int)state;
        difference = maxState - minState;
        timeToReach = Time.time + timeOfEachState[stateNum];
        dropletSpawner?.StopDroplet();
        rainStartVolume = rainAudio?.Volume ?? 0f;
        ShowRain(false);
    }

    protected override void OnStep()
    {
        UpdateState();
        // No rain falls in a tunnel, but its sound goes on.
        if (rainActive)
            ShowRain(!TunnelTrigger.isInTunnel);
    }

    private void UpdateState()
    {
        float left = timeToReach - Time.time;
        if (left < 0f)
        {
            SwitchState();
            return;
        }
        actualState = state switch
        {
            State.Day => minState,
            State.DayToNight => maxState - (difference * left / timeOfEachState[1]),
            State.Night => maxState,
            _ => minState + (difference * left / timeOfEachState[3]),
        };
        SetAtmosphere(actualState);
    }
}
