using System;
using System.Numerics;
using Engine;
using Quorvi;

/// <summary>Animates the trophy: the arrows on the road behind it, the cup, its confetti and its burst.</summary>
public sealed class TrophyAnims : Component
{
    private const float SlowScroll = 1.5f;
    private const float FastScroll = 3f;

    /// <summary>Seconds in which a caught cup jumps onto the car.</summary>
    private const float JumpSeconds = 0.45f;
    private const float JumpHeight = 2.6f;

    /// <summary>The size of the cup on the car's roof, as a share of the cup's full size.</summary>
    private const float CarriedSize = 0.42f;
    private const float TurnsASecond = 0.4f;

    /// <summary>Confetti flies along in the slipstream at this share of the car's speed.</summary>
    private const float Slipstream = 0.86f;

    /// <summary>Distance between two arrows.</summary>
    public float arrowShift = 3.75f;

    public MeshRenderer[] fxElements = [];
    public Particles[] trophyParticles = [];

    /// <summary>The confetti of the burst. It isn't a child of the trophy, because the trophy disappears earlier.</summary>
    public Particles particleBoom = null!;

    public SoundSource sound = null!;

    /// <summary>Marks the end of the row of arrows, shortly before the cup.</summary>
    public Transform box = null!;
    public Transform cup = null!;

    /// <summary>The vehicle that carries the cup. It disappears when the cup is caught.</summary>
    public Transform wagon = null!;

    private Vector3 cupPlace;
    private Vector3 jumpFrom;
    private PlayerCarController? carrier;
    private float caught;
    private float scroll;
    private float speed;
    private float drift;

    /// <summary>Called when the trophy appears: puts the cup back on its vehicle, and starts the arrows and the confetti.</summary>
    public void StartArrowAnim()
    {
        carrier = null;
        cup.LocalPosition = cupPlace;
        Scale(cup, 1f);
        Scale(wagon, 1f);
        speed = SlowScroll;
        foreach (Particles particles in trophyParticles)
            particles.Play();
    }

    /// <summary>Called when the player lifts a finger near the trophy: the arrows move faster, and the confetti stops.</summary>
    public void ArrowAll()
    {
        speed = FastScroll;
        foreach (Particles particles in trophyParticles)
            particles.Stop();
    }

    public void StopAnimation()
    {
        speed = 0f;
        carrier = null;
        foreach (Particles particles in trophyParticles)
            particles.Stop();
    }

    public void Burst()
    {
        particleBoom.Transform.Position = cup.Position;
        particleBoom.Play();
        // If the cup was missed, it bursts behind the player, and its confetti stays there.
        drift = carrier != null ? carrier.speed * Slipstream : 0f;
    }

    /// <summary>Once the player's car reaches the vehicle, the cup jumps onto the car.</summary>
    public void Follow(PlayerCarController player)
    {
        if (carrier != null || player.Transform.Position.Z < wagon.Position.Z - 4f)
            return;
        carrier = player;
        caught = 0f;
        sound.Play();
        jumpFrom = cup.Position - player.carBody!.Position;
        Burst();
    }

    protected override void OnCreated()
    {
        cupPlace = cup.LocalPosition;
        particleBoom.Object.Survive();
    }

    protected override void OnStep()
    {
        if (drift > 0f && World.One<TimeSmoother>() is { } time)
            particleBoom.Transform.Position += new Vector3(0f, 0f, drift * time.SmoothDeltaTime());
        if (speed == 0f)
            return;
        scroll = (scroll + (Time.deltaTime * speed)) % 1f;
        for (int i = 0; i < fxElements.Length; i++)
        {
            float along = (i + scroll) / fxElements.Length;
            fxElements[i].Transform.LocalPosition = new Vector3(0f, 0.06f, (i + scroll) * arrowShift);
            // The arrows grow at one end of their row and shrink at the other.
            Scale(fxElements[i].Transform, MathF.Min(1f, 5f * MathF.Min(along, 1f - along)));
        }
        cup.LocalEulerAngles = new Vector3(0f, (float)(Clock.TimeAsDouble * TurnsASecond % 1.0) * 360f, 0f);
        if (carrier != null)
            Carry(carrier);
    }

    private static void Scale(Transform part, float scale) => part.LocalScale = new Vector3(scale);

    private void Carry(PlayerCarController player)
    {
        caught = MathF.Min(caught + (Time.deltaTime / JumpSeconds), 1f);
        Vector3 roof = new(0f, player.car.Height, 0f);
        Vector3 arc = new(0f, MathF.Sin(caught * MathF.PI) * JumpHeight, 0f);
        cup.Position = player.carBody!.Position + Vector3.Lerp(jumpFrom, roof, caught) + arc;
        Scale(cup, 1f + ((CarriedSize - 1f) * caught));
        Scale(wagon, MathF.Max(1f - (caught * 2f), 0f));
    }
}
