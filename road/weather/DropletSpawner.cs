using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Drops of rain on the camera's lens. With much nitro they run upwards.</summary>
public sealed class DropletSpawner : Component
{
    private const float CalmGauge = 50f;

    /// <summary>Returns how full the nitro gauge is, in percent.</summary>
    public Func<float> nitro = static () => 0f;
    public Transform dropletParent = null!;
    public Template<Sprite> dropletPrefab = null!;
    public float maxLiveTime = 2.4f;
    public float spawnTimeRange = 0.35f;
    public float scaleRange = 0.035f;
    public bool startSpawn;

    /// <summary>If <see cref="droplets"/> ever has more entries than this, no drop starts again, because entries are never removed.</summary>
    public int maxDroplets = 25;
    public float startScale = 0.02f;
    public float timeToNextSpawn;
    public float timeFromLastSpawn;
    public List<Droplet> droplets = [];

    /// <summary>0: drops start anywhere on the lens; 1: not near its left and right edges; below 0: no drops start.</summary>
    public int RainCameraDirection;

    public void StartDroplet()
    {
        startSpawn = true;
        dropletParent.Object.Active = true;
    }

    public void StopDroplet()
    {
        startSpawn = false;
        dropletParent.Object.Active = false;
    }

    protected override void OnStep()
    {
        if (RainCameraDirection < 0 || !startSpawn)
            return;
        float passed = Time.deltaTime;
        timeFromLastSpawn += passed;
        float wind = 2f * passed * (nitro() - CalmGauge) / 100f;
        foreach (Droplet droplet in droplets)
            droplet.Run(passed, wind, maxLiveTime);
        if (droplets.Count <= maxDroplets && timeToNextSpawn < timeFromLastSpawn && !TunnelTrigger.isInTunnel)
            Spawn();
    }

    private void Spawn()
    {
        timeToNextSpawn = Rng.Range(0.1f, spawnTimeRange);
        timeFromLastSpawn = 0f;
        Droplet? droplet = droplets.Find(d => d.liveTime > maxLiveTime);
        if (droplet == null)
        {
            droplet = new Droplet(dropletPrefab.Create(dropletParent));
            droplets.Add(droplet);
        }
        Vector3 place = RainCameraDirection switch
        {
            0 => new Vector3(Rng.Range(-1f, 1f) * 0.32f, Rng.Range(-0.5f, 0.5f), 1f),
            1 => new Vector3(Rng.Range(-0.4f, 0.4f) * 0.32f, Rng.Range(-0.5f, 0.5f), 1f),
            _ => default,
        };
        droplet.Begin(place, Rng.Range(0f, scaleRange) + startScale, Rng.Range(0.75f, 1.25f), Rng.Range(0.01f, 1f));
    }

    /// <summary>A drop that runs over the lens.</summary>
    public sealed class Droplet(Sprite renderer)
    {
        private const float Strength = 0.34f;

        public float liveTime;
        public float shaderTime;
        public bool active;
        public float alpha;
        public float amplitude;

        private Vector3 start;

        public void Begin(Vector3 place, float scale, float newAlpha, float newAmplitude)
        {
            start = place;
            liveTime = shaderTime = 0f;
            alpha = newAlpha;
            amplitude = newAmplitude;
            active = true;
            renderer.Size = new Vector2(scale, scale * 1.35f);
        }

        public void Run(float passed, float wind, float maxLiveTime)
        {
            if (!active)
                return;
            liveTime += passed;
            shaderTime += wind;
            // The nitro moves the drop up or down, while gravity pulls it down faster and faster.
            float way = (shaderTime * 0.12f) - (0.03f * liveTime * liveTime);
            renderer.Transform.LocalPosition = start + new Vector3(MathF.Sin(liveTime * 5f) * 0.006f * amplitude, way, 0f);
            float share = Math.Clamp(liveTime / maxLiveTime, 0f, 1f);
            renderer.Color = renderer.Color.Fade(Strength * alpha * (1f - (share * share)));
            active = liveTime <= maxLiveTime;
        }
    }
}
