using System;
using System.Collections.Generic;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using NVorbis;

namespace Engine;

/// <summary>A sound that a <see cref="SoundSource"/> can play.</summary>
public sealed class SoundClip
{
    /// <summary>Extra frames before and after each decoded piece, to interpolate at its ends.</summary>
    internal const int Margin = 2;

    /// <summary>Seconds that must be decoded before the clip begins.</summary>
    private const double ReadyAtOnce = 0.25;

    /// <summary>Clips longer than this many seconds are decoded while they play.</summary>
    private const int Long = 10;

    /// <summary>All loaded clips by their files. Names aren't enough, because another assets folder has sounds of its own.</summary>
    private static readonly Dictionary<string, SoundClip> loaded = [];

    /// <summary>The full path, because <see cref="Assets.Folder"/> may change before the file is decoded.</summary>
    private readonly string file;

    private readonly OggHead head;
    private readonly SoundStream? stream;
    private readonly Lock gate = new();
    private VorbisReader? reader;
    private float[] buffer = [];
    private bool unpacking;
    private int ready;

    private SoundClip(string name, OggHead head, string file = "")
    {
        Name = name;
        this.head = head;
        this.file = file;
        if (file.Length > 0 && IsLong)
            stream = new SoundStream(name, head, file);
    }

    public string Name { get; }

    /// <summary>In seconds, at its own pitch.</summary>
    public double Length => (double)Frames / Rate;

    /// <summary>Whether it is as long as a piece of music.</summary>
    internal bool IsLong => Frames > Long * Rate;

    internal int Frames => head.Frames;

    internal int Rate => head.Rate;

    internal int Channels => head.Channels;

    /// <summary>Whether the clip begins so quietly that it can start at full volume without a click.</summary>
    internal bool StartsSilent => PieceAt(0, out _, out _) is { } samples && Math.Abs((int)samples[Margin * Channels]) < 200;

    /// <summary>All frames of a short clip, with a sample for each channel, between two margins. Empty until decoding begins.</summary>
    private short[] Samples { get; set; } = [];

    /// <summary>How many frames of a short clip can be played by now.</summary>
    private int Ready => Volatile.Read(ref ready);

    /// <summary>Loads the Ogg file of this name from the assets. All callers get the same clip.</summary>
    public static SoundClip Load(string name)
    {
        string file = Assets.PathOf(name);
        if (!loaded.TryGetValue(file, out SoundClip? clip))
        {
            try
            {
                clip = new SoundClip(name, OggHead.Read(Assets.Bytes(name)), file);
            }
            catch (FormatException e)
            {
                throw new InvalidDataException($"The sound '{name}' {e.Message}.", e);
            }
            loaded.Add(file, clip);
        }
        if (SoundOutput.IsAudible)
            clip.UnpackInBackground();
        return clip;
    }

    /// <summary>Makes a clip from computed samples between -1 and 1: one for each frame, or two for stereo.</summary>
    public static SoundClip From(string name, ReadOnlySpan<float> samples, int rate, int channels = 1)
    {
        var clip = new SoundClip(name, new OggHead(rate, channels, 0, samples.Length / channels));
        clip.MakeRoom();
        clip.Store(samples);
        clip.CloseSeam();
        return clip;
    }

    /// <summary>Returns the samples around a frame, with margins, or null if they aren't decoded yet.</summary>
    internal short[]? PieceAt(int frame, out int from, out int to)
    {
        if (stream != null)
            return stream.PieceAt(frame, out from, out to);
        from = 0;
        to = Ready;
        if (frame < to)
            return Samples;
        to = Frames;
        return null;
    }

    /// <summary>Converts samples between -1 and 1 to whole numbers.</summary>
    internal static void Convert(ReadOnlySpan<float> samples, Span<short> into)
    {
        for (int i = 0; i < samples.Length; i++)
            into[i] = (short)MathF.Round(Math.Clamp(samples[i], -1f, 1f) * short.MaxValue);
    }

    /// <summary>Call this before the clip plays: it decodes the beginning, unless the background has already done so.</summary>
    internal void Prepare()
    {
        if (Ready == Frames || !SoundOutput.IsAudible)
            return;
        if (stream != null)
        {
            stream.Prepare();
            return;
        }
        int enough = SoundOutput.IsByHand ? Frames : Math.Min(Frames, (int)(ReadyAtOnce * Rate));
        while (Ready < enough)
            UnpackNext();
        UnpackInBackground();
    }

    private void UnpackInBackground()
    {
        if (Ready == Frames || unpacking)
            return;
        unpacking = true;
        if (stream != null)
        {
            Task.Run(stream.Prepare);
            return;
        }
        Workers.Run(() =>
        {
            while (Ready < Frames)
                UnpackNext();
        });
    }

    /// <summary>Decodes the next tenth of a second. The main thread and a background thread both call this.</summary>
    private void UnpackNext()
    {
        lock (gate)
        {
            if (Ready == Frames)
                return;
            try
            {
                if (reader == null)
                    Open();
                int count = reader!.ReadSamples(buffer, 0, Math.Min(buffer.Length, (Frames - Ready) * Channels));
                // The file is cut off: its missing end is silent.
                if (count <= 0)
                    Volatile.Write(ref ready, Frames);
                else
                    Store(buffer.AsSpan(0, count));
            }
            catch (Exception e) when (e is InvalidDataException or InvalidOperationException or IOException or IndexOutOfRangeException or ArgumentException)
            {
                Log.Error($"The sound '{Name}' is damaged", e);
                Volatile.Write(ref ready, Frames);
            }
            if (Ready < Frames)
                return;
            CloseSeam();
            reader?.Dispose();
            reader = null;
            buffer = [];
        }
    }

    /// <summary>Opens the file and skips the sound before its loop.</summary>
    private void Open()
    {
        MakeRoom();
        buffer = new float[4096 * Channels];
        reader = new VorbisReader(Assets.OpenFile(file), closeOnDispose: true);
        for (int left = head.First * Channels; left > 0;)
        {
            int count = reader.ReadSamples(buffer, 0, Math.Min(buffer.Length, left));
            if (count <= 0)
                return;
            left -= count;
        }
    }

    private void MakeRoom() => Samples = new short[(Frames + (2 * Margin)) * Channels];

    private void Store(ReadOnlySpan<float> samples)
    {
        Convert(samples, Samples.AsSpan((Ready + Margin) * Channels));
        Volatile.Write(ref ready, Ready + (samples.Length / Channels));
    }

    /// <summary>Fills each margin with frames from the clip's other end, for a loop.</summary>
    private void CloseSeam()
    {
        int margin = Math.Min(Margin, Frames) * Channels;
        int end = (Margin + Frames) * Channels;
        Samples.AsSpan(end - margin, margin).CopyTo(Samples.AsSpan((Margin * Channels) - margin));
        Samples.AsSpan(Margin * Channels, margin).CopyTo(Samples.AsSpan(end));
    }
}
