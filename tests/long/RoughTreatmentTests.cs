/*
 * Damages a real save file 25 times, and feeds random input to the running game. Both tests keep
 * their files in a TempFolder and open the app with StartApp, also to start it again after it has
 * quit. Fixed seeds make the random choices repeatable.
 */
using System;
using System.IO;
using System.Numerics;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>Damaged save files, and random taps and keys.</summary>
public sealed class RoughTreatmentTests : RaceTest
{
    [Fact]
    public void WithADamagedSaveFileTheGameStillStartsWhereItWas()
    {
        using var folder = new TempFolder();
        StartApp(folder.Path);
        // Great strength wins the first stages quickly. It goes back to 1 before the save, so that
        // the race hardly moves on.
        SetStrength(1e6);
        RunUntil(static () => StageNumber == 3, 100);
        SetStrength(1);
        Headless.Run(2);
        // Save twice, here and in Loop.Quit, so that the backup has the same progress.
        Settings.FlushNow();
        (int, int) left = (StageNumber, InFront.id);
        Loop.Quit();

        string path = folder[SettingsFile.Name];
        byte[] saved = File.ReadAllBytes(path);
        var random = new Random(11);
        for (int i = 0; i < 25; i++)
        {
            // Rounds 0, 5, 10 and so on cut the file to a random length, which may be 0. The
            // others change one byte: XOR with 1 to 255 can't leave it as it was.
            byte[] damaged = saved[..(i % 5 == 0 ? random.Next(saved.Length) : saved.Length)];
            if (damaged.Length == saved.Length)
                damaged[random.Next(damaged.Length)] ^= (byte)random.Next(1, 256);
            File.WriteAllBytes(path, damaged);
            StartApp(folder.Path);
            Assert.Equal((left, ""), ((StageNumber, InFront.id), Log.LastError));
            Loop.Quit();
        }
    }

    /// <summary>Taps anywhere, and now and then presses the back key or changes the size of the window.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void RandomTapsKeysAndWindowSizesCauseNoError(int seed)
    {
        using var folder = new TempFolder();
        StartApp(folder.Path, isNew: seed == 1);
        var random = new Random(seed);
        for (int i = 0; i < 3000; i++)
        {
            // The game may have quit during the last round, so start it again at the current time.
            if (Loop.IsQuitting)
                StartApp(folder.Path, Clock.UtcNow, isNew: seed == 1);
            if (random.Next(40) == 0)
                Screen.Resize(random.Next(270, 1500), random.Next(480, 2000));
            if (random.Next(60) == 0)
                InputFeed.Press(Key.Back);
            if (random.Next(300) == 0)
                PlayerAmountController.Instance.SoftAmount += Math.Pow(10, random.Next(8));
            InputFeed.Tap(new Vector2(random.NextSingle() * Screen.Width, random.NextSingle() * Screen.Height));
            Headless.Frames(random.Next(1, 20));
            Assert.Equal("", Log.LastError);
        }
    }
}
