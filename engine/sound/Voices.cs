using System;
using System.Collections.Generic;
using System.Threading;

namespace Engine;

/// <summary>All clips that play now, mixed block by block. The main thread and the sound thread both use this class.</summary>
internal static class Voices
{
    /// <summary>A block lasts about 5 ms. Each change of volume takes one block.</summary>
    public const int BlockFrames = 256;

    private const int Most = 64;

    /// <summary>Seconds that must pass between two starts of a clip, unless it is music or a loop. Closer ones sound like one very loud clip.</summary>
    private const double Apart = 0.06;

    /// <summary>After this many of its lengths, the start of a clip is forgotten.</summary>
    private const double Memory = 5.0;

    /// <summary>The least volume of a clip that repeats. Players who press a button many times still have to hear it.</summary>
    private const double Quietest = 0.5;

    private static readonly Lock gate = new();
    private static readonly Voice[] voices = Make();
    private static Limiter limiter = new(BlockFrames * 2);
    private static long position;
    private static long frameStart;
    private static int frame = -1;

    /// <summary>When each clip was started last, and how often of late. Only the main thread uses it.</summary>
    private static readonly Dictionary<SoundClip, (double At, double Times)> begun = [];

    /// <summary>The number of frames of output so far. The mixer's blends use it as their clock.</summary>
    public static long Position => Volatile.Read(ref position);

    public static bool IsTooSoon(SoundClip clip) =>
        begun.TryGetValue(clip, out var last) && Clock.RealtimeSinceStartup - last.At < Apart;

    /// <summary>
    /// Counts the start of a short clip that doesn't loop, and returns its rarity, which is at most 1. At this volume, a clip that repeats is
    /// hardly louder than a single one.
    /// </summary>
    public static float Count(SoundClip clip)
    {
        double now = Clock.RealtimeSinceStartup;
        double times = 1.0;
        if (begun.TryGetValue(clip, out var last))
            times += last.Times * Math.Max(0.0, 1.0 - ((now - last.At) / (Memory * clip.Length)));
        begun[clip] = (now, times);
        return (float)Math.Max(1.0 / Math.Sqrt(times), Quietest);
    }

    /// <summary>Starts a clip. The delays of all clips started in one frame of the game count from the same moment.</summary>
    public static Voice Start(SoundSource source, SoundClip clip, float volume, double delay, bool oneShot)
    {
        clip.Prepare();
        lock (gate)
        {
            if (frame != Clock.FrameCount)
            {
                frame = Clock.FrameCount;
                frameStart = position;
            }
            Voice voice = Array.Find(voices, static v => v.IsFree) ?? Array.Find(voices, static v => v.IsOneShot) ?? voices[0];
            voice.Start(source, clip, volume, frameStart + (long)Math.Round(delay * SoundOutput.Rate), delay > 0.0, oneShot);
            return voice;
        }
    }

    public static void Stop(Voice voice, int ticket)
    {
        lock (gate)
        {
            if (voice.Ticket == ticket && !voice.IsFree)
                voice.Stop();
        }
    }

    public static void StopAll(SoundSource source)
    {
        lock (gate)
        {
            foreach (Voice voice in voices)
            {
                if (voice.Source == source)
                    voice.Stop();
            }
        }
    }

    public static bool IsPlaying(Voice voice, int ticket)
    {
        lock (gate)
            return voice.Ticket == ticket && !voice.IsFree && !voice.IsEnding;
    }

    public static SoundClip? ClipOf(Voice voice, int ticket)
    {
        lock (gate)
            return voice.Ticket == ticket ? voice.Clip : null;
    }

    public static void Mix(Span<float> block)
    {
        block.Clear();
        lock (gate)
        {
            foreach (Voice voice in voices)
            {
                if (!voice.IsFree)
                    voice.Mix(block, position);
            }
            position += BlockFrames;
        }
        limiter.Run(block);
    }

    /// <summary>Advances all clips without making sound.</summary>
    public static void Skip(int frames)
    {
        lock (gate)
        {
            foreach (Voice voice in voices)
            {
                if (!voice.IsFree)
                    voice.Skip(frames, position);
            }
            position += frames;
        }
    }

    public static void Reset()
    {
        lock (gate)
        {
            foreach (Voice voice in voices)
                voice.Free();
            limiter = new Limiter(BlockFrames * 2);
            position = frameStart = 0;
            frame = -1;
        }
        begun.Clear();
    }

    private static Voice[] Make()
    {
        var made = new Voice[Most];
        for (int i = 0; i < Most; i++)
            made[i] = new Voice();
        return made;
    }
}
