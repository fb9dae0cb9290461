using System;
using System.IO;

namespace Sounds;

/// <summary>Makes the game's sounds: "effects [name]" and "music [name]", into the folder assets/sounds.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        string what = arguments.Length > 0 ? arguments[0] : "";
        string only = arguments.Length > 1 ? arguments[1] : "";
        string folder = Path.Combine("assets", "sounds");
        if (!Directory.Exists("assets") || what is not ("effects" or "music"))
        {
            Console.Error.WriteLine("In the repository's folder: dotnet run --project tools/sounds -- effects|music [part of a name]");
            return 1;
        }
        Directory.CreateDirectory(folder);
        if (what == "music")
        {
            (Sound opening, Sound loop) = SunsetDrive.Make();
            Export.Song(opening, loop, Path.Combine(folder, "music_race"));
            return 0;
        }
        foreach (Effect effect in Effect.All)
        {
            if (effect.Name.Contains(only, StringComparison.Ordinal))
                Export.Save(effect.Make(), Path.Combine(folder, effect.Name + ".ogg"), effect.Decibels, effect.Stereo, effect.Loop);
        }
        return 0;
    }
}
