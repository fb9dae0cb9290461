/*
 * Jolts its own transform in a routine when the nitro becomes critical, and puts it back when that
 * state ends. ShakeScreen compares the state with a flag that the routine sets. The flag stays set
 * after the routine has run out, so a lasting critical state gives one shake, and only a call with
 * false makes the next one possible.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Shakes the race camera when critical nitro sets in.</summary>
public sealed class CriticalShake : Component
{
    private const float FirstIntensity = 0.04f;
    private const float Fading = 0.001f;

    public float intensity = FirstIntensity;
    public float shakeTime = 0.5f;
    public Vector3 originalPos;
    public bool shaking;

    public static CriticalShake instance => World.Need<CriticalShake>();

    /// <summary>Called in each frame with whether the nitro is critical. Each time it becomes critical, there is one shake.</summary>
    public void ShakeScreen(bool state)
    {
        if (state == shaking)
            return;
        if (state)
        {
            StartRoutine(Shake(shakeTime));
            return;
        }
        shaking = false;
        Transform.LocalPosition = originalPos;
        StopAllRoutines();
    }

    public IEnumerator<Wait> Shake(float time)
    {
        intensity = FirstIntensity;
        for (float elapsed = 0f; elapsed <= time; elapsed += Time.deltaTime)
        {
            shaking = true;
            float share = intensity / 1000f;
            // The picture only jumps upwards: at first by 0.04 to 0.12. The sideways range is a
            // share of the resting x, so it is nothing if that is 0.
            Transform.LocalPosition = new Vector3(
                Rng.Range(originalPos.X * (1f - share), originalPos.X * (1f + share)),
                Rng.Range(originalPos.Y + intensity, originalPos.Y + (3f * intensity)),
                Transform.LocalPosition.Z);
            // This fades by frame and not by second: 0.04 is used up after 40 frames.
            intensity = MathF.Max(intensity - Fading, 0f);
            yield return default;
        }
    }

    protected override void OnCreated() => originalPos = Transform.LocalPosition;
}
