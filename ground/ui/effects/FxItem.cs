using System;
using System.Numerics;
using Engine;

/// <summary>One flying icon, such as a coin. It is thrown up, then flies to its target faster and faster, grows there and disappears.</summary>
public sealed class FxItem : Component
{
    private const float FramesASecond = 60f;

    /// <summary>UI units a second for a speed of 1.</summary>
    private const float Step = 34f;
    private const float ArrivedScale = 1.5f;

    /// <summary>Flying icons stay this far from the left and right edge of the screen. One that flew out would look lost.</summary>
    private static readonly float margin = Look.Px(20f);

    public float velocityMin = 0.9f;
    public float velocityMax = 1.4f;
    public float randomMaxScale = 1.25f;
    public float burstXDecrease = 2.5f;
    public float burstYDecrease = 7f;
    public float rotDecrease = 1f;
    public float scaleSpeed = 3f;

    private Vector3 targetPos;
    private Vector3 burstSpeed;
    private float actualSpeed;
    private float velocity;
    private float rotSpeed;
    private float scaleMultiplier;
    private bool arriving;

    public bool isActive { get; private set; }

    public void Spawn(Vector3 position, Vector3 target)
    {
        scaleMultiplier = Rng.Range(1f, randomMaxScale);
        Transform.Position = position;
        targetPos = target;
        actualSpeed = Rng.Range(1f, 2f);
        velocity = Rng.Range(velocityMin, velocityMax);
        rotSpeed = Rng.Range(180f, 500f);
        burstSpeed = new Vector3(Rng.Range(-10f, 10f), Rng.Range(5f, 20f), 0f) * Step;
        arriving = false;
        Motion.Scale(this, scaleMultiplier);
        SetActive(true);
    }

    public void SetActive(bool value)
    {
        isActive = value;
        Object.Active = value;
    }

    protected override void OnStep()
    {
        float dt = Time.unscaledDeltaTime;
        if (arriving)
        {
            scaleMultiplier += dt * scaleSpeed;
            Motion.Scale(this, scaleMultiplier);
            if (scaleMultiplier >= ArrivedScale)
                Object.Active = false;
            return;
        }
        // The speed grows by "velocity" in each 1/60 second, whatever the frame rate is.
        float frames = dt * FramesASecond;
        Transform.Rotate(new Vector3(0f, 0f, rotSpeed * dt));
        rotSpeed -= rotSpeed * Math.Min(rotDecrease * dt, 1f);
        burstSpeed.X -= burstSpeed.X * Math.Min(burstXDecrease * dt, 1f);
        burstSpeed.Y -= burstSpeed.Y * Math.Min(burstYDecrease * dt, 1f);
        Vector3 position = Transform.Position + (burstSpeed * dt);
        position.X = Math.Clamp(position.X, margin, Screen.UiWidth - margin);
        if (burstSpeed.Y < 3f * Step)
            actualSpeed += velocity * frames;
        float reach = dt * actualSpeed * Step;
        Vector3 way = targetPos - position;
        float distance = way.Length();
        if (distance <= reach || distance < 1f)
        {
            Transform.Position = targetPos;
            isActive = false;
            arriving = true;
            scaleMultiplier = 1f;
            return;
        }
        Transform.Position = burstSpeed.Y < 3f * Step ? position + (way * (reach / distance)) : position;
    }
}
