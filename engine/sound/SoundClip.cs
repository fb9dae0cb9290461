using System;
using System.Collections.Generic;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using NVorbis;

namespace Engine;

/// <summary>A recorded sound, loaded once and played by any number of sources.</summary>
public sealed class SoundClip
{
    /// <summary>Frames of a neighbourhood kept on both sides, so that a pitched voice reads across the seam of a loop.</summary>
    internal const int Margin = 2;

    private const double ReadyAtOnce = 0.25;

    private static readonly Dictionary<string, SoundClip> loaded = [];

    private readonly OggHead head;
    private byte[]? packed;
    private VorbisReader? reader;
    private int ready;

    private SoundClip(string name, OggHead head, byte[]? packed)
    {
        Name = name;
        this.head = head;
        this.packed = packed;
        Samples = [];
    }

    public string Name { get; }

    /// <summary>In seconds, at its own pitch.</summary>
    public double Length => (double)Frames / Rate;

    internal int Frames => head.Frames;

    internal int Rate => head.Rate;

    internal int Channels => head.Channels;

    /// <summary>All frames, one sample a channel, with the margins around them.</summary>
    internal short[] Samples { get; private set; }

    /// <summary>Whether it can begin at full strength without a click.</summary>
    internal bool StartsSilent => Ready > 0 && Math.Abs((int)Samples[Margin * Channels]) < 200;

    /// <summary>How many frames from the start can be played by now.</summary>
    internal int Ready => Volatile.Read(ref ready);

    /// <summary>The Ogg file of this name below the assets; the same clip for every caller.</summary>
    public static SoundClip Load(string name)
    {
        if (!loaded.TryGetValue(name, out SoundClip? clip))
        {
            byte[] file = Assets.Bytes(name);
            try
            {
                clip = new SoundClip(name, OggHead.Read(file), file);
            }
            catch (FormatException e)
            {
                throw new InvalidDataException($"The sound '{name}' {e.Message}.", e);
            }
            loaded.Add(name, clip);
        }
        if (SoundOutput.IsAudible)
            clip.Unpack();
        return clip;
    }

    /// <summary>A clip of computed samples: one value a frame, or two for stereo, from -1 to 1.</summary>
    public static SoundClip From(string name, ReadOnlySpan<float> samples, int rate, int channels = 1)
    {
        var clip = new SoundClip(name, new OggHead(rate, channels, 0, samples.Length / channels), null);
        clip.Samples = new short[(clip.Frames + (2 * Margin)) * channels];
        clip.Store(samples);
        clip.CloseSeam();
        return clip;
    }

    /// <summary>Makes the start playable before it returns and unpacks the rest in the background. Costs nothing a second time.</summary>
    internal void Unpack()
    {
        if (packed == null)
            return;
        reader = new VorbisReader(new MemoryStream(packed), closeOnDispose: true);
        packed = null;
        Samples = new short[(Frames + (2 * Margin)) * Channels];
        int first = Math.Min(Frames, (int)(ReadyAtOnce * Rate));
        Unpack(first);
        if (Ready == Frames)
            return;
        if (SoundOutput.IsByHand)
            Unpack(Frames);
        else
            Task.Run(() => Unpack(Frames));
    }

    private void Unpack(int frames)
    {
        var buffer = new float[4096 * Channels];
        try
        {
            if (Ready == 0)
                Skip(buffer);
            while (Ready < frames)
            {
                int count = reader!.ReadSamples(buffer, 0, Math.Min(buffer.Length, (Frames - Ready) * Channels));
                // A file cut off at its end is silent there.
                if (count <= 0)
                    Volatile.Write(ref ready, Frames);
                else
                    Store(buffer.AsSpan(0, count));
            }
        }
        catch (Exception e) when (e is InvalidDataException or InvalidOperationException or IOException or IndexOutOfRangeException or ArgumentException)
        {
            Log.Error($"The sound '{Name}' is damaged", e);
            Volatile.Write(ref ready, Frames);
        }
        if (Ready < Frames)
            return;
        CloseSeam();
        reader!.Dispose();
        reader = null;
    }

    private void Skip(float[] buffer)
    {
        for (int left = head.First * Channels; left > 0;)
        {
            int count = reader!.ReadSamples(buffer, 0, Math.Min(buffer.Length, left));
            if (count <= 0)
                return;
            left -= count;
        }
    }

    private void Store(ReadOnlySpan<float> samples)
    {
        int at = (Ready + Margin) * Channels;
        for (int i = 0; i < samples.Length; i++)
            Samples[at + i] = (short)MathF.Round(Math.Clamp(samples[i], -1f, 1f) * short.MaxValue);
        Volatile.Write(ref ready, Ready + (samples.Length / Channels));
    }

    /// <summary>Before the first frame stands the last one, behind the last the first.</summary>
    private void CloseSeam()
    {
        int margin = Math.Min(Margin, Frames) * Channels;
        int end = (Margin + Frames) * Channels;
        Samples.AsSpan(end - margin, margin).CopyTo(Samples.AsSpan((Margin * Channels) - margin));
        Samples.AsSpan(Margin * Channels, margin).CopyTo(Samples.AsSpan(end));
    }
}
