/*
 * Changes 10,000 saved values, times the next 90 frames one by one and keeps the slowest, 41 times
 * over. The median and the best of these slowest frames are printed. All of it works in a
 * temporary folder, which is deleted at the end.
 */
using System;
using System.Diagnostics;
using System.IO;
using Engine;

namespace Benchmarks;

/// <summary>Measures what the player could notice of saving: the longest frame after all values have changed.</summary>
internal static class SavedStateBenchmark
{
    private const int Entries = 2000;
    private const int Passes = 41;

    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("benchmark-").FullName;
        Headless.Start(typeof(GameController).Assembly);
        DataFolder.Open(folder);
        var longest = new double[Passes];
        for (int pass = 0; pass < Passes; pass++)
        {
            // Passes count from 1, because ChangeAll divides by the number. The changing itself
            // isn't timed.
            ChangeAll(pass + 1);
            for (int frame = 0; frame < 90; frame++)
            {
                long start = Stopwatch.GetTimestamp();
                Headless.Frames(1);
                // Saving may fall into any of the 90 frames, so the longest one stands for the
                // pass.
                longest[pass] = Math.Max(longest[pass], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        }
        Array.Sort(longest);
        Console.WriteLine(FormattableString.Invariant(
            $"Saving 5 x {Entries} changed values, longest frame: {longest[Passes / 2]:0.00} ms, at best {longest[0]:0.00} ms (aim: 2 ms)"));
        // Pending values are flushed before the folder is deleted, as a later write would find no
        // folder.
        Settings.FlushNow();
        Headless.Start();
        Directory.Delete(folder, recursive: true);
    }

    private static void ChangeAll(int pass)
    {
        // The pass number makes the values differ from the last ones: from pass 1 to 2, entry 3
        // goes from 3 to 6 as an integer, from 3 to 1.5 as a float and from true to false.
        for (int i = 0; i < Entries; i++)
        {
            string key = "SomeUsualKey" + i;
            PlayerPrefsController.SetInt(key, i * pass);
            PlayerPrefsController.SetFloat(key, i / (float)pass);
            PlayerPrefsController.SetBool(key, (i + pass) % 2 == 0);
            PlayerPrefsController.SetString(key, new BigNumber(i * 1e9 * pass).GetSaveFormat());
            PlayerPrefsController.SetLong(key, i * 1_000_000_007L * pass);
        }
    }
}
