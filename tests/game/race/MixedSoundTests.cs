/*
 * Plays the game into a sound file and checks the samples. Each test hands its steps to Record,
 * which returns the left channel as values from -1 to just below 1. One test then measures
 * loudness and the steps between samples, the other the peak of the last second.
 */
using System;
using System.Buffers.Binary;
using System.IO;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Listens to the game.</summary>
public sealed class MixedSoundTests : GameTest
{
    private const int Rate = 48000;

    /// <summary>More than any note rises within one sample; a torn wave does.</summary>
    private const double Click = 0.12;

    [Fact]
    public void TheGameNeverClipsClicksOrFallsSilent()
    {
        double[] heard = Record(() =>
        {
            GameScenes.Open(null);
            for (int i = 0; i < 30; i++)
            {
                Headless.Run(1.0);
                if (i > 15)
                    CarEngineController.instance.TapAction();
            }
        });

        double power = 0.0;
        double last = 0.0;
        for (int i = 0; i < heard.Length; i++)
        {
            double left = heard[i];
            Assert.InRange(Math.Abs(left), 0.0, 0.951);
            // The comparison begins with 0, so the very first sample must be close to silence,
            // too.
            Assert.InRange(Math.Abs(left - last), 0.0, Click);
            last = left;
            power += left * left;
            // After 48000 samples a second is full: its root mean square is checked and the sum
            // starts anew.
            if ((i + 1) % Rate != 0)
                continue;
            Assert.True(Math.Sqrt(power / Rate) > 0.003, $"Nothing is heard in second {i / Rate}.");
            power = 0.0;
        }
    }

    [Fact]
    public void TheRaceIsHeardAgainAfterAChangeOfLanguage()
    {
        double[] heard = Record(() =>
        {
            GameScenes.Open(GameScenes.Track);
            Headless.Run(3.0);
            AudioController.Instance.MusicVolume = 0f;
            GUIController.instance.optionsPane.Show();
            Headless.Run(2.0);
            GUIController.instance.optionsPane.SwitchLanguage();
            Headless.Run(6.0);
        });
        // The music is off, so it can't hide a silent engine here.
        Assert.True(heard[^Rate..].Max() > 0.003, "The engine is silent.");
    }

    /// <summary>What the left speaker plays meanwhile.</summary>
    private static double[] Record(Action play)
    {
        string path = Path.GetTempFileName();
        SoundOutput.OpenFile(path);
        play();
        SoundOutput.Close();
        byte[] wav = File.ReadAllBytes(path);
        File.Delete(path);
        // After a header of 44 bytes, each step of 4 bytes holds 16 bits for the left channel and
        // 16 for the right.
        var left = new double[(wav.Length - 44) / 4];
        for (int i = 0; i < left.Length; i++)
            left[i] = BinaryPrimitives.ReadInt16LittleEndian(wav.AsSpan(44 + (i * 4))) / 32768.0;
        return left;
    }
}
