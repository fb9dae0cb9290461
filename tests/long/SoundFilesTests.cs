/*
 * Decodes the game's Ogg Vorbis files and measures them as plain numbers. Read delivers the part
 * that is played, as interleaved samples: one value per channel, then the next moment. The tests
 * compare the values at the ends of a piece, or of two pieces that follow each other, with the
 * biggest step inside the sound, which Steepest finds. A seam no bigger than that step does not
 * stand out as a click. Loudest measures the level.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using Engine;
using NVorbis;
using Xunit;

namespace Game.Tests;

/// <summary>Finds faults in sound files: clipping, clicks, audible seams, and a wrong loudness.</summary>
public sealed class SoundFilesTests
{
    public static TheoryData<string> Names()
    {
        var names = new TheoryData<string>();
        // New files in the folder are tested without a change here. The bare name is enough, since
        // Read adds the folder and the extension again.
        foreach (string path in Directory.GetFiles(Path.Combine(Assets.Folder, "sounds"), "*.ogg"))
            names.Add(Path.GetFileNameWithoutExtension(path));
        return names;
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void EverySoundIsClean(string name)
    {
        float[] samples = Read(name, out int channels, out bool loops);
        float peak = 0f;
        foreach (float sample in samples)
            peak = MathF.Max(peak, MathF.Abs(sample));
        // The lower bound finds files that are almost silent, the upper one those that come close
        // to clipping at 1.
        Assert.InRange(peak, 0.03f, 0.9f);
        Assert.InRange(Loudest(samples, channels), -45.0, -15.0);

        for (int side = 0; side < channels; side++)
        {
            // Index of this channel's final value. With two channels and 10 samples, it is 8 for
            // side 0 and 9 for side 1.
            int last = samples.Length - channels + side;
            if (!loops)
            {
                // The music's opening ends where its loop begins; everything else ends in silence.
                Assert.InRange(MathF.Abs(samples[side]), 0f, 0.03f);
                if (name != "music_race_start")
                    Assert.InRange(MathF.Abs(samples[last]), 0f, 0.01f);
                continue;
            }
            // A loop jumps from its last value back to its first, so this one step is measured
            // against the steps inside the same channel.
            Assert.InRange(MathF.Abs(samples[side] - samples[last]), 0f, Steepest(samples, channels, side));
        }
    }

    [Fact]
    public void TheMusicsOpeningJoinsItsLoopWhichLastsNinetySecondsOrMore()
    {
        float[] opening = Read("music_race_start", out int channels, out _);
        float[] loop = Read("music_race_loop", out _, out _);
        // Samples divided by channels and by the rate give seconds: a stereo loop needs at least
        // 8,640,000 values for 90 seconds.
        Assert.True(loop.Length / channels / 48000.0 >= 90.0);
        for (int side = 0; side < channels; side++)
            Assert.InRange(MathF.Abs(loop[side] - opening[opening.Length - channels + side]), 0f, Steepest(loop, channels, side));
    }

    [Theory]
    [InlineData("race", "coast", "hills", "far", "groove", "unplugged")]
    [InlineData("night", "town", "night_break")]
    public void AnyPieceGoesOnWithAnyOtherOfItsFamily(params string[] family)
    {
        // Each ordered pair is tried, also a piece followed by itself. The indices below take it
        // for granted that the files are stereo.
        float[][] pieces = Array.ConvertAll(family, static name => Read($"music_{name}_loop", out _, out _));
        foreach (float[] before in pieces)
        {
            foreach (float[] after in pieces)
            {
                for (int side = 0; side < 2; side++)
                    Assert.InRange(MathF.Abs(after[side] - before[before.Length - 2 + side]), 0f, Steepest(after, 2, side));
            }
        }
    }

    /// <summary>The part of a file that the game plays.</summary>
    private static float[] Read(string name, out int channels, out bool loops)
    {
        using var reader = new VorbisReader(Path.Combine(Assets.Folder, "sounds", name + ".ogg"));
        channels = reader.Channels;
        Assert.Equal(48000, reader.SampleRate);
        string start = reader.Tags.GetTagSingle("LOOPSTART");
        loops = start.Length > 0;
        var samples = new List<float>();
        var buffer = new float[channels * 8192];
        int count;
        while ((count = reader.ReadSamples(buffer, 0, buffer.Length)) > 0)
            samples.AddRange(buffer.AsSpan(0, count));
        if (!loops)
            return [.. samples];
        // The tags count moments, not values, hence the factor. In stereo, a start of 1000 and a
        // length of 2000 select the values 2000 to 5999. Anything outside is dropped, and tags
        // that reach past the end make GetRange throw, which fails the test.
        int first = int.Parse(start, CultureInfo.InvariantCulture) * channels;
        int length = int.Parse(reader.Tags.GetTagSingle("LOOPLENGTH"), CultureInfo.InvariantCulture) * channels;
        return [.. samples.GetRange(first, length)];
    }

    /// <summary>The biggest step from one sample to the next anywhere in the sound.</summary>
    private static float Steepest(float[] samples, int channels, int side)
    {
        float steepest = 0f;
        // Starts at the channel's second value and steps over the other channels, so that left is
        // never compared with right.
        for (int i = side + channels; i < samples.Length; i += channels)
            steepest = MathF.Max(steepest, MathF.Abs(samples[i] - samples[i - channels]));
        return steepest;
    }

    /// <summary>Decibels of the loudest quarter of a second.</summary>
    private static double Loudest(float[] samples, int channels)
    {
        // A quarter of a second at 48000 per second, over all channels. Windows overlap by half,
        // so that a short loud passage is not split between two.
        int window = 12000 * channels;
        double loudest = 0.0;
        for (int at = 0; at < samples.Length; at += window / 2)
        {
            double sum = 0.0;
            for (int i = at; i < Math.Min(at + window, samples.Length); i++)
                sum += samples[i] * samples[i];
            // Divides by the full window even if the sound ends earlier, which makes short sounds
            // count as quieter. A steady 0.1 gives 0.01, or -20 decibels; if it fills only half a
            // window, it gives about -23. Pure silence gives minus infinity and fails the range.
            loudest = Math.Max(loudest, sum / window);
        }
        return 10.0 * Math.Log10(loudest);
    }
}
