/*
 * Makes music or effects and hands each to Export, which sets the loudness and writes an Ogg file.
 * The first argument chooses the set, and the second can narrow it to names that contain it. Both
 * sets hold functions instead of finished sounds, so only what the filter lets through is
 * computed.
 */
using System;
using System.IO;

namespace Sounds;

/// <summary>Makes the effects or the music of the game, in the folder assets/sounds.</summary>
internal static class Program
{
    /// <summary>All music except the title tune: each piece with its loudness.</summary>
    private static readonly (string Name, double Loudness, bool Loop, Func<Sound> Make)[] music =
    [
        ("music_race_start", DayMusic.CalmLufs, false, DayMusic.Opening),
        ("music_race_loop", DayMusic.Lufs, true, static () => DayMusic.Turn.First),
        ("music_coast_loop", DayMusic.Lufs, true, CoastMusic.Loop),
        ("music_hills_loop", DayMusic.Lufs, true, HillsMusic.Loop),
        ("music_far_loop", DayMusic.CalmLufs, true, FarMusic.Loop),
        ("music_groove_loop", DayMusic.CalmLufs, true, Breaks.Groove),
        ("music_unplugged_loop", DayMusic.CalmLufs, true, Breaks.Unplugged),
        ("music_night_loop", NightMusic.Lufs, true, static () => NightMusic.Turn.First),
        ("music_town_loop", NightMusic.Lufs, true, TownMusic.Loop),
        ("music_night_break_loop", NightMusic.Lufs, true, Breaks.Night),
        ("music_boss_loop", -20.5, true, BossMusic.Loop),
        ("music_garage_loop", -25.0, true, GarageMusic.Loop),
    ];

    private static int Main(string[] arguments)
    {
        string what = arguments.Length > 0 ? arguments[0] : "";
        // Case counts: "night" picks music_night_loop and music_night_break_loop, "Night" picks
        // neither.
        string only = arguments.Length > 1 ? arguments[1] : "";
        string folder = Path.Combine("assets", "sounds");
        // The paths are relative, so assets must be found before CreateDirectory runs; otherwise a
        // run from elsewhere would create a new folder there.
        if (!Directory.Exists("assets") || what is not ("effects" or "music"))
        {
            Console.Error.WriteLine("In the repository's folder: dotnet run --project tools/sounds -- effects|music [part of a name]");
            return 1;
        }
        Directory.CreateDirectory(folder);
        // Only a missing program becomes a short message. Other failures, such as an encoder that
        // ends with an error code, leave Main as exceptions.
        try
        {
            if (what == "music")
                MakeMusic(folder, only);
            else
                MakeEffects(folder, only);
            return 0;
        }
        catch (MissingProgramException missing)
        {
            Console.Error.WriteLine(missing.Message);
            return 1;
        }
    }

    private static void MakeMusic(string folder, string only)
    {
        foreach ((string name, double loudness, bool loop, Func<Sound> make) in music)
        {
            if (name.Contains(only, StringComparison.Ordinal))
                Export.Song(make(), Path.Combine(folder, name + ".ogg"), loudness, loop);
        }
    }

    private static void MakeEffects(string folder, string only)
    {
        foreach (Effect effect in Effect.All)
        {
            // Save treats Decibels as a goal and holds the peak at -2.5 dB. A sound at -20 with a
            // goal of -14 needs 6 dB more, but if its peak is -5, it gets only 2.5.
            if (effect.Name.Contains(only, StringComparison.Ordinal))
                Export.Save(effect.Make(), Path.Combine(folder, effect.Name + ".ogg"), effect.Decibels, effect.Stereo, effect.Loop);
        }
    }
}
