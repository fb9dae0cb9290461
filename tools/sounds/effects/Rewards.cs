/*
 * Renders the reward sounds from struck metal, bells, plucked strings and horns. Most methods
 * place their notes in a loop, add noise or clicks, and finish with Room.Add and then Ends, so
 * that the echo is faded too. Coins serves both as an effect and as a layer inside Collect and
 * Trophy. Brass returns a wave function rather than a sound, and Kit builds its Horns on it.
 */
using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds of coins, diamonds, upgrades, trophies and unlocked things.</summary>
internal static class Rewards
{
    public static Effect[] All =>
    [
        new("cash", Effect.Coin, () => Coins(11, 4, 0.045)),
        new("cash_2", Effect.Coin, () => Coins(12, 4, 0.041)),
        new("cash_3", Effect.Coin, () => Coins(13, 4, 0.05)),
        new("collect", Effect.Usual, Collect),
        new("premium", Effect.Usual, Premium),
        new("ascend", Effect.Usual, Ascend),
        new("upgrade", Effect.Usual, Upgrade),
        new("unlock", Effect.Feast, Unlock),
        new("milestone", Effect.Feast, Milestone),
        new("trophy", Effect.Feast, Trophy),
    ];

    /// <summary>Small coins that fall on a pile, each with its own pitch.</summary>
    private static Sound Coins(int seed, int count, double gap)
    {
        // The fixed seed makes each rendering repeat. Every coin draws three numbers, for pitch,
        // time and place, in that order; a further draw would change all coins after it.
        var random = new Random(seed);
        var sound = new Sound((count * gap) + 0.4);
        for (int i = 0; i < count; i++)
        {
            // The first coin lies between 2300 and about 3142 Hz, and each later one has its range
            // raised by a twentieth of an octave.
            double pitch = 2300 * Math.Pow(2.0, (random.NextDouble() * 0.45) + (i * 0.05));
            // The delay stays under 0.4 of a gap, so coins never swap places.
            double at = (i * gap) + (random.NextDouble() * gap * 0.4);
            sound.Add(at, 0.35, Struck((pitch, 1, 0.22), (pitch * 1.52, 0.7, 0.16), (pitch * 2.31, 0.35, 0.08), (pitch * 0.5, 0.25, 0.05)), 0.35, (random.NextDouble() - 0.5) * 0.4);
            sound.Add(at, 0.02, Puff(seed + i, 5000, 0.6, 0.004), 0.2);
        }
        return Room.Add(sound, 0.08, 0.3).Through(Filter.LowPass(9500)).Ends();
    }

    /// <summary>
    /// Four rising bars with nine coins falling over them from 0.12 s on. The coins bring their own
    /// short echo and get the room's as well.
    /// </summary>
    private static Sound Collect()
    {
        var sound = new Sound(1.3);
        string[] notes = ["D5", "F#5", "A5", "D6"];
        for (int i = 0; i < notes.Length; i++)
            sound.Add(i * 0.065, 0.6, Bar(Note(notes[i]), 0.45), 0.4, (i * 0.2) - 0.3);
        return Room.Add(sound.Add(0.12, Coins(23, 9, 0.05), 0.5), 0.15, 0.7).Ends();
    }

    private static Sound Premium()
    {
        var sound = new Sound(1.5);
        string[] notes = ["B5", "D6", "F#6", "A6"];
        // Higher bells ring shorter: the decay goes from 1.0 down to 0.64.
        for (int i = 0; i < notes.Length; i++)
            sound.Add(i * 0.055, 1.2, Bell(Note(notes[i]), 1.0 - (i * 0.12)), 0.3, 0.4 - (i * 0.25));
        Func<double, double> glitter = Wind(31, t => 6000 + (2500 * t), 4);
        sound.Add(0.05, 0.9, t => glitter(t) * Decay(t, 0.8, 0.05), 0.12);
        return Room.Add(sound, 0.3, 1.1, 8000).Ends();
    }

    private static Sound Ascend()
    {
        var sound = new Sound(1.6);
        string[] notes = ["G4", "D5", "G5", "B5", "D6"];
        for (int i = 0; i < notes.Length; i++)
            sound.Add(i * 0.07, 1.2, Pluck(Note(notes[i]), 0.7, 7), 0.3, (i % 2 * 0.6) - 0.3);
        Func<double, double> air = Wind(32, t => 700 + (4500 * Math.Min(1.0, t / 0.5)), 1.2);
        // The volume follows half a sine wave, so the air begins and ends in silence, while its
        // pitch stops rising after 0.5 s.
        sound.Add(0, 0.9, t => air(t) * Math.Sin(Math.PI * Math.Min(1.0, t / 0.9)), 0.2);
        return Room.Add(sound, 0.3, 1.2).Ends();
    }

    /// <summary>Three clicks of a ratchet, then the part is in place.</summary>
    private static Sound Upgrade()
    {
        var sound = new Sound(0.75);
        for (int i = 0; i < 3; i++)
            sound.Add(i * 0.038, 0.05, Struck((1650 + (i * 130), 1, 0.025), (3900, 0.6, 0.012), (610, 0.7, 0.03)), 0.45);
        // The clicks come at 0, 0.038 and 0.076 s. The thud and A4 follow at 0.125 s, and D5 at
        // 0.2 s closes the rise.
        sound.Add(0.125, 0.12, Struck((170, 1, 0.1), (340, 0.4, 0.06)), 0.7)
            .Add(0.125, 0.5, Pluck(Note("A4"), 0.3), 0.35)
            .Add(0.2, 0.5, Pluck(Note("D5"), 0.4), 0.42)
            .Add(0.2, 0.4, Bell(Note("D6"), 0.3), 0.08);
        return Room.Add(sound, 0.14, 0.5).Ends();
    }

    /// <summary>A lock springs open, and a bright chord follows.</summary>
    private static Sound Unlock()
    {
        Func<double, double> air = Wind(33, t => 500 + (5000 * Math.Min(1.0, t / 0.35)), 1.1);
        var sound = new Sound(1.9)
            .Add(0, 0.08, Struck((520, 1, 0.05), (1490, 0.8, 0.03), (3150, 0.5, 0.02)), 0.6)
            .Add(0.07, 0.1, Struck((390, 1, 0.07), (1120, 0.8, 0.05), (2600, 0.5, 0.03)), 0.75)
            .Add(0.05, 0.5, t => air(t) * Math.Pow(Math.Min(1.0, t / 0.3), 2) * Math.Exp(-Math.Max(0, t - 0.3) * 25), 0.5);
        string[] notes = ["D4", "A4", "D5", "F#5", "A5"];
        for (int i = 0; i < notes.Length; i++)
            sound.Add(0.33 + (i * 0.012), 1.4, Pluck(Note(notes[i]), 1.1, 10), 0.26, (i * 0.25) - 0.5);
        return Room.Add(sound, 0.28, 1.2).Ends();
    }

    /// <summary>Four rising notes, then a chord.</summary>
    private static Sound Milestone()
    {
        var sound = new Sound(2.0);
        (string Note, double At)[] tune = [("A4", 0), ("D5", 0.1), ("F#5", 0.2), ("A5", 0.3)];
        foreach ((string note, double at) in tune)
            sound.Add(at, 0.3, Brass(Note(note), 0.24), 0.32);
        foreach (string note in new[] { "D4", "A4", "D5", "F#5", "D6" })
            sound.Add(0.42, 1.2, Brass(Note(note), 1.0), 0.2);
        // The bells enter with the horn chord at 0.42 s, 0.12 s after the last tune note starts.
        sound.Add(0.42, 1.0, Bell(Note("D6"), 0.9), 0.1, 0.3).Add(0.42, 1.0, Bell(Note("A6"), 0.7), 0.06, -0.3);
        return Room.Add(sound, 0.22, 1.1).Ends();
    }

    private static Sound Trophy()
    {
        var sound = new Sound(1.9);
        string[] notes = ["D5", "G5", "A5", "D6", "F#6"];
        for (int i = 0; i < notes.Length; i++)
            sound.Add(i * 0.075, 1.2, Bell(Note(notes[i]), 1.0), 0.22, (i * 0.2) - 0.4).Add(i * 0.075, 0.5, Pluck(Note(notes[i]) / 2, 0.35), 0.25);
        // The coins start at 0.3 s, together with the fifth and last bell.
        sound.Add(0.3, Coins(41, 7, 0.045), 0.4);
        return Room.Add(sound, 0.25, 1.1).Ends();
    }

    /// <summary>Warm horns, made of three saw waves with slightly different pitches.</summary>
    internal static Func<double, double> Brass(double hertz, double seconds)
    {
        // For 440 Hz the outer waves lie at about 438.2 and 441.8 Hz and beat 3.5 times a second,
        // while the middle one wavers by 0.3 percent.
        Func<double, double>[] saws = [Saw(_ => hertz * 0.996), Saw(t => hertz * (1.0 + (0.003 * Math.Sin(t * 33))), 0.3), Saw(_ => hertz * 1.004, 0.7)];
        // The filter and saws belong to the returned function, so call Brass anew for each note.
        var filter = new Filter();
        return t =>
        {
            double swell = Math.Min(1.0, t / 0.035);
            double wave = saws[0](t) + saws[1](t) + saws[2](t);
            // The note fades over its last 0.12 s and is silent from seconds on. Give Add at least
            // that much time, as Milestone does with 0.3 s for 0.24 s, or the end is cut off.
            double release = Math.Clamp((seconds - t) / 0.12, 0.0, 1.0);
            // The filter opens within 35 ms to about 2900 Hz above the note, then closes towards
            // 1440 Hz above it, which gives a bright attack and a warm tail.
            return filter.Run(wave / 3, hertz + (3200 * swell * (0.45 + (0.55 * Math.Exp(-t * 5)))), 0.75).Low * swell * release * (0.6 + (0.4 * Math.Exp(-t * 4)));
        };
    }
}
