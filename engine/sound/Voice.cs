using System;

namespace Engine;

/// <summary>One clip that is being played. It follows the volume, pitch and group of its source all the time.</summary>
internal sealed class Voice
{
    /// <summary>A clip that doesn't begin with silence is faded in over this many frames of sound, to avoid a click.</summary>
    private const int SoftStart = 64;

    private SoundClip? clip;
    private float share;
    private double position;
    private long startAt;
    private bool joins;
    private float gain;
    private bool fresh;

    /// <summary>Grows with each use of the voice, so that a source can see whether the voice still plays its clip.</summary>
    public int Ticket { get; private set; }

    public SoundSource? Source { get; private set; }

    public SoundClip? Clip => clip;

    public bool IsFree => clip == null;

    public bool IsOneShot { get; private set; }

    public bool IsEnding { get; private set; }

    /// <summary>Starts a clip at a frame of the output. A joining clip continues another clip and isn't faded in.</summary>
    public void Start(SoundSource from, SoundClip what, float volume, long at, bool joining, bool oneShot)
    {
        Source = from;
        clip = what;
        share = volume;
        startAt = at;
        joins = joining;
        IsOneShot = oneShot;
        position = 0.0;
        gain = 0f;
        fresh = true;
        IsEnding = false;
        Ticket++;
    }

    /// <summary>Fades out within one block, or ends at once if it has not begun.</summary>
    public void Stop()
    {
        IsEnding = true;
        if (fresh)
            Free();
    }

    /// <summary>Makes the voice free for another clip. It also drops the source, which may belong to a scene that has ended.</summary>
    public void Free()
    {
        clip = null;
        Source = null;
    }

    /// <summary>Adds its next frames to a stereo block. <paramref name="blockStart"/> is the number of output frames before the block.</summary>
    public void Mix(Span<float> block, long blockStart)
    {
        int wait = fresh ? (int)Math.Clamp(startAt - blockStart, 0, block.Length / 2) : 0;
        block = block[(wait * 2)..];
        if (block.IsEmpty)
            return;
        float target = IsEnding ? 0f : share * Source!.Volume * (Source.Group?.Factor() ?? 1f);
        if (fresh)
        {
            fresh = false;
            if (joins || clip!.StartsSilent)
            {
                gain = target;
            }
            else
            {
                int soft = Math.Min(SoftStart * 2, block.Length);
                Add(block[..soft], target);
                block = block[soft..];
            }
        }
        if (clip != null && !block.IsEmpty)
            Add(block, target);
        if (IsEnding)
            Free();
    }

    /// <summary>Advances without making sound, while no sound card is open.</summary>
    public void Skip(int frames, long start)
    {
        int wait = fresh ? (int)Math.Clamp(startAt - start, 0, frames) : 0;
        if (wait == frames)
            return;
        fresh = false;
        position += (frames - wait) * Step();
        while (position >= clip!.Frames && Loops)
            ComeRound();
        if (IsEnding || position >= clip.Frames)
            Free();
    }

    private bool Loops => Source!.Loop && !IsOneShot;

    /// <summary>Continues a loop at its beginning, or with the new clip if the source was given one.</summary>
    private void ComeRound()
    {
        position -= clip!.Frames;
        clip = Source!.Clip ?? clip;
    }

    private double Step() => Math.Max(0.0, Source!.Pitch) * clip!.Rate / SoundOutput.Rate;

    /// <summary>Adds the clip's next samples to the block, while the gain moves evenly to its target.</summary>
    private void Add(Span<float> block, float target)
    {
        int frames = block.Length / 2;
        float rise = (target - gain) / frames;
        double step = Step();
        for (int done = 0; done < frames;)
        {
            while (position >= clip!.Frames)
            {
                if (!Loops)
                {
                    Free();
                    return;
                }
                ComeRound();
            }
            short[]? samples = clip.PieceAt((int)position, out int first, out int last);
            int run = frames - done;
            if (step > 0.0)
                run = Math.Clamp((int)Math.Ceiling((last - position) / step), 1, run);
            // A part that isn't decoded yet is silent, but time goes on, so that the rest stays in rhythm.
            if (samples != null && (gain != 0f || rise != 0f))
                Add(block.Slice(done * 2, run * 2), samples, position - first, step, gain + (rise * done), rise);
            position += run * step;
            done += run;
        }
        gain = target;
    }

    private void Add(Span<float> block, short[] samples, double start, double step, float from, float rise)
    {
        int channels = clip!.Channels;
        int right = channels - 1;
        from /= short.MaxValue;
        rise /= short.MaxValue;
        if (step == 1.0 && start == Math.Floor(start))
        {
            int at = ((int)start + SoundClip.Margin) * channels;
            for (int i = 0; i < block.Length; i += 2, at += channels, from += rise)
            {
                block[i] += samples[at] * from;
                block[i + 1] += samples[at + right] * from;
            }
            return;
        }
        for (int i = 0; i < block.Length; i += 2, from += rise)
        {
            double exact = start + ((i / 2) * step);
            int frame = (int)exact;
            float t = (float)(exact - frame);
            int at = (frame + SoundClip.Margin) * channels;
            float left = Curve(samples[at - channels], samples[at], samples[at + channels], samples[at + (2 * channels)], t);
            block[i] += left * from;
            block[i + 1] += (right == 0 ? left : Curve(samples[at - 1], samples[at + 1], samples[at + 3], samples[at + 5], t)) * from;
        }
    }

    /// <summary>The value between b and c on a smooth curve through all four.</summary>
    private static float Curve(float a, float b, float c, float d, float t)
    {
        float slope = (c - a) * 0.5f;
        float bend = a - (2.5f * b) + (2f * c) - (0.5f * d);
        float twist = ((d - a) * 0.5f) + ((b - c) * 1.5f);
        return (((((twist * t) + bend) * t) + slope) * t) + b;
    }
}
