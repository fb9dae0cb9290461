/*
 * Records thirty seconds of the game into a temporary WAV file, with a tap on the car after each
 * second from i = 16 on, and then checks the samples. The output is closed before the file is
 * read, so that the recording is complete. A single pass over the left channel checks the peak,
 * the step between samples and the loudness of each second.
 */
using System;
using System.Buffers.Binary;
using System.IO;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Listens to half a minute of the game from its very start.</summary>
public sealed class MixedSoundTests : GameTest
{
    private const int Rate = 48000;

    /// <summary>A larger step from one sample to the next counts as a click.</summary>
    private const double Click = 0.17;

    [Fact]
    public void TheGameNeverClipsClicksOrFallsSilent()
    {
        string path = Path.GetTempFileName();
        SoundOutput.OpenFile(path);
        GameScenes.Open(null);
        for (int i = 0; i < 30; i++)
        {
            Headless.Run(1.0);
            if (i > 15)
                CarEngineController.instance.TapAction();
        }
        SoundOutput.Close();
        byte[] wav = File.ReadAllBytes(path);
        File.Delete(path);

        double power = 0.0;
        double last = 0.0;
        for (int i = 0; i < (wav.Length - 44) / 4; i++)
        {
            // Skips the header of 44 bytes. Each frame has 4 bytes, and the first two are the left
            // sample.
            double left = BinaryPrimitives.ReadInt16LittleEndian(wav.AsSpan(44 + (i * 4))) / 32768.0;
            Assert.InRange(Math.Abs(left), 0.0, 0.951);
            Assert.InRange(Math.Abs(left - last), 0.0, Click);
            last = left;
            power += left * left;
            if ((i + 1) % Rate != 0)
                continue;
            Assert.True(Math.Sqrt(power / Rate) > 0.003, $"Nothing is heard in second {i / Rate}.");
            power = 0.0;
        }
    }
}
