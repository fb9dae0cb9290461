/*
 * Plays a game for a random number of frames, then drops it as if the process had been killed.
 * Play records the settings entries at each flush, and the test starts a new game, puts only these
 * entries back and lets AssertWhole check that money, parts and counters still fit together. Each
 * life goes on from the state that the one before left on the disk, so an error would carry over.
 * The other test takes the orderly way, where quitting has to save.
 */
using System;
using System.Collections.Generic;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

public class KilledProcessTests : GameTest
{
    private const int Price = 7;
    /// <summary>
    /// In seconds of unscaled time: the longest stretch of play that may be missing after a kill.
    /// </summary>
    private const double LostAtMost = 1.5;

    private static readonly string[] entries = ["PF_intPrefs", "PF_floatPrefs", "PF_boolPrefs", "PF_stringPrefs", "PF_longPrefs", "PF_Keys"];

    /// <summary>A purchase changes several entries on the disk, because each type of value has its own entry.</summary>
    [Fact]
    public void APlayerLosesAtMostTheLastMomentAndNeverHalfAPurchase()
    {
        // The fixed seed makes a failing life come again in the next run.
        var random = new Random(5);
        for (int life = 0; life < 150; life++)
        {
            Dictionary<string, string> onDisk = Play(random, out double lastSaved, out double end);
            Assert.InRange(end - lastSaved, 0, LostAtMost);

            // The start drops what was only in memory, so the loop below can bring back no more
            // than the last flush held.
            Headless.Start(typeof(GameController).Assembly);
            foreach ((string key, string value) in onDisk)
                Settings.SetString(key, value);
            AssertWhole();
        }
        Assert.True(PlayerPrefsController.GetInt("parts", 0) > 1000, "The test bought too few parts to show anything.");
    }

    [Fact]
    public void WhatWasSavedAtQuitIsThereAtTheNextStart()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        PlayerAmountController.Instance.SoftAmount = 1234;
        Loop.Quit();

        Headless.Start(typeof(GameController).Assembly);
        DataFolder.Open(folder.Path);
        Assert.Equal(1234, PlayerAmountController.Instance.SoftAmount.GetValue());
    }

    /// <summary>Earns and spends for some seconds. Returns the entries as they were at the last flush.</summary>
    private static Dictionary<string, string> Play(Random random, out double lastSaved, out double end)
    {
        var onDisk = new Dictionary<string, string>();
        // A life can end before its first flush, even after zero frames. It then returns the
        // entries it began with.
        foreach (string entry in entries)
            onDisk[entry] = Settings.GetString(entry);
        // A lambda cannot capture an out parameter, so the listener writes to this local, which is
        // copied at the end.
        double saved = Clock.UnscaledTimeAsDouble;
        PlayerPrefsController.Init();
        // This listener is the last one, so what the settings hold now is what goes to the disk.
        Settings.Flushing += () =>
        {
            foreach (string entry in entries)
                onDisk[entry] = Settings.GetString(entry);
            saved = Clock.UnscaledTimeAsDouble;
        };
        for (int frames = random.Next(400); frames > 0; frames--)
        {
            Earn(random.Next(5));
            if (random.Next(3) == 0)
                Buy();
            // Other features can save their settings at any time.
            if (random.Next(100) == 0)
                Settings.Flush();
            if (random.Next(200) == 0)
                PlayerPrefsController.SaveAll();
            Headless.Frames(1);
        }
        lastSaved = saved;
        end = Clock.UnscaledTimeAsDouble;
        return onDisk;
    }

    private static void Earn(int amount)
    {
        PlayerAmountController.Instance.SoftAmount += amount;
        PlayerPrefsController.SetLong("earned", PlayerPrefsController.GetLong("earned", 0) + amount);
    }

    private static void Buy()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        if (wallet.SoftAmount < Price)
            return;
        wallet.SoftAmount -= Price;
        PlayerPrefsController.SetInt("parts", PlayerPrefsController.GetInt("parts", 0) + 1);
        PlayerPrefsController.SetBool("bought", true);
        // Computed anew from the count, so it must match "parts" exactly: 3 parts give 21.
        PlayerPrefsController.SetFloat("spent", PlayerPrefsController.GetInt("parts", 0) * Price);
    }

    /// <summary>
    /// Money is neither made nor lost: with 20 earned and 2 parts bought, the wallet holds the
    /// start amount plus 6, and 6 + 14 is 20 again. A flush between the steps of Buy or Earn would
    /// break one of these equations.
    /// </summary>
    private static void AssertWhole()
    {
        int parts = PlayerPrefsController.GetInt("parts", 0);
        double had = StartParametersManager.GetStartSoftCurrency().GetValue();
        Assert.Equal(had + PlayerPrefsController.GetLong("earned", 0), PlayerAmountController.Instance.SoftAmount.GetValue() + (parts * Price));
        Assert.Equal(parts * Price, PlayerPrefsController.GetFloat("spent", 0));
        Assert.Equal(parts > 0, PlayerPrefsController.GetBool("bought", false));
        Assert.Equal(0, Log.Errors);
    }
}
