using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The start screen's tune. It fades out slowly, because the race's music may begin before the tune ends.</summary>
internal static class TitleTune
{
    public static Effect[] All => [new("music_title", -22.0, Make, Stereo: true)];

    private static Sound Make()
    {
        var sound = new Sound(7.0);
        (string Note, double At)[] chord = [("B2", 0), ("F#3", 0.05), ("A3", 0.1), ("D4", 0.2), ("F#4", 0.3), ("B4", 0.4)];
        for (int i = 0; i < chord.Length; i++)
        {
            double bright = 0.25 + (0.1 * i);
            sound.Add(chord[i].At, 6.4, Synth.Pad(Note(chord[i].Note), 3.6, 0.8, bright, 0), 0.16, -0.7)
                .Add(chord[i].At, 6.4, Synth.Pad(Note(chord[i].Note), 3.6, 0.8, bright, 1), 0.16, 0.7);
        }
        (string Note, double At)[] tune = [("F#5", 0.9), ("E5", 1.32), ("D5", 1.74), ("B4", 2.02), ("F#5", 3.15), ("A5", 3.57), ("B5", 3.99)];
        foreach ((string note, double at) in tune)
            sound.Add(at, 2.2, Bell(Note(note), 1.9), 0.13, (at / 4.0) - 0.5).Add(at, 1.0, Pluck(Note(note) / 2, 0.8, 6), 0.12);
        Func<double, double> air = Wind(111, t => 500 + (2500 * t / 2.0), 0.8);
        sound.Add(0, 2.4, t => air(t) * Math.Pow(Math.Sin(Math.PI * t / 2.4), 2), 0.1);
        return Room.Add(sound, 0.35, 2.6, 5000).Ends(0.01, 2.0);
    }
}
