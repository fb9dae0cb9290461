using System;
using System.Collections.Generic;
using Engine;

/// <summary>The engine sound of the player's car. The nitro gauge and taps raise the revolutions.</summary>
public sealed class CarEngineController : Component
{
    /// <summary>Revolutions for each percent of the nitro gauge.</summary>
    private const float PerNitro = 10f;

    /// <summary>The name of the engine sound; empty for silence. It changes when the player takes another car.</summary>
    public string eventName = "";

    /// <summary>The revolutions follow this curve again and again: 0 is <see cref="minRPM"/>, 1 is <see cref="maxRPM"/>.</summary>
    public Curve soundCurve = new(0f, 0f, 0.5f, 1f, 1f, 0f);

    public float minRPM = 1900f;
    public float maxRPM = 2400f;

    /// <summary>Seconds for one pass through <see cref="soundCurve"/>.</summary>
    public float soundFadeTime = 6f;

    /// <summary>The revolutions that the taps add at the moment.</summary>
    public float tapRPM;

    /// <summary>The revolutions that each tap in a series of quick taps adds. The last entry is used for all further taps.</summary>
    public float[] tapAdd = [260f, 220f, 180f, 140f, 110f];

    public float maxTapRPM = 1100f;

    /// <summary>Seconds until the engine has calmed down after a tap.</summary>
    public float tapTime = 0.9f;

    /// <summary>After this many seconds without a tap, a new series begins.</summary>
    public float tapAddResetTime = 0.6f;

    public Curve tapFade = Curve.EaseInOut(0f, 1f);
    public float tapTimer;
    public EngineSoundPlayer player = null!;

    private int tapAddIndex;
    private float tapAddTime;
    private float tapPeak;

    public static CarEngineController instance => World.Need<CarEngineController>();

    /// <summary>Revs the engine up for a moment, for a tap of the player.</summary>
    public void TapAction()
    {
        if (tapAdd.Length == 0)
            return;
        tapPeak = tapRPM = MathF.Min(tapRPM + tapAdd[tapAddIndex], maxTapRPM);
        tapAddIndex = Math.Min(tapAddIndex + 1, tapAdd.Length - 1);
        tapTimer = tapAddTime = 0f;
    }

    protected override void OnCreated()
    {
        tapAddIndex = 0;
        tapAddTime = 0f;
    }

    protected override void OnStart()
    {
        StartRoutine(SoundRoutine());
        // Any value above 1 means that no tap is fading.
        tapTimer = 2f;
    }

    private IEnumerator<Wait> SoundRoutine()
    {
        float t = 0f;
        while (true)
        {
            if (t > 1f)
                t = 0f;
            if (tapAddTime > tapAddResetTime)
            {
                tapAddTime = 0f;
                tapAddIndex = 0;
            }
            player.Play(eventName);
            player.SetRevolutions(
                float.Lerp(minRPM, maxRPM, Math.Clamp(soundCurve.Evaluate(t), 0f, 1f))
                + (PerNitro * (World.One<NitroPanel>()?.nitroAmount ?? 0f)) + tapRPM);
            tapAddTime += Time.deltaTime;
            t += Time.deltaTime / soundFadeTime;
            FadeTaps();
            yield return default;
        }
    }

    private void FadeTaps()
    {
        if (tapTimer > 1f)
            return;
        tapTimer += Time.deltaTime / tapTime;
        tapRPM = tapPeak * (1f - tapFade.Evaluate(tapTimer));
    }
}
