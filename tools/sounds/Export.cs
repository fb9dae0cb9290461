using System;
using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.IO;

namespace Sounds;

/// <summary>Sets the loudness of a sound and packs it as an Ogg file.</summary>
internal static class Export
{
    /// <summary>In decibels. Packing makes some peaks higher, which needs room below 0.</summary>
    private const double HighestPeak = -2.5;

    private const double MusicQuality = 4.0;

    /// <summary>For effects that are loops. Higher than for other effects, since a loop's end must still fit its start after packing.</summary>
    private const double LoopQuality = 7.0;

    /// <summary>Frames that are added before and after a loop, so that packing doesn't harm its seam. The game skips them.</summary>
    private const int LoopMargin = 4800;

    public static void Save(Sound sound, string path, double decibels, bool stereo, bool loop)
    {
        double gain = Math.Min(decibels - Loudness.Of(sound), HighestPeak - Loudness.Peak(sound));
        Pack(sound.Volume(Math.Pow(10.0, gain / 20.0)), path, stereo, loop, loop ? LoopQuality : 4.0);
    }

    /// <summary>Saves a piece of music with this loudness in LUFS.</summary>
    public static void Song(Sound song, string path, double loudness, bool loop = true)
    {
        double gain = loudness - Loudness.OfSong(song);
        Pack(song.Volume(Math.Pow(10.0, gain / 20.0)), path, stereo: true, loop, MusicQuality);
    }

    private static void Pack(Sound sound, string path, bool stereo, bool loop, double quality)
    {
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{Path.GetFileName(path),-28} {sound.Seconds,7:0.00} s  loud {Loudness.Of(sound),6:0.0} dB  peak {Loudness.Peak(sound),6:0.0} dB"));
        string wav = Path.ChangeExtension(path, ".wav");
        string marks = loop ? $"-c LOOPSTART={LoopMargin} -c LOOPLENGTH={sound.Frames} " : "";
        try
        {
            (loop ? sound.Wrapped(LoopMargin) : sound).Save(wav, stereo);
            Run("oggenc", string.Create(CultureInfo.InvariantCulture, $"-Q -q {quality} -s 1 {marks}-o \"{path}\" \"{wav}\""));
        }
        finally
        {
            File.Delete(wav);
        }
    }

    /// <summary>Runs another program. Throws a <see cref="MissingProgramException"/> if it isn't installed.</summary>
    public static void Run(string program, string arguments)
    {
        using Process process = Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true });
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new InvalidOperationException($"{program} {arguments} ended with {process.ExitCode}");
    }

    private static Process Start(ProcessStartInfo info)
    {
        try
        {
            return Process.Start(info)!;
        }
        catch (Win32Exception)
        {
            throw new MissingProgramException(info.FileName);
        }
    }
}

/// <summary>A program that this tool needs isn't installed.</summary>
internal sealed class MissingProgramException(string program)
    : Exception($"The program {program} is missing. assets/sounds/README.md says how to install it.");
