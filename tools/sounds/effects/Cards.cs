using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>Boxes and what comes out of them: the rarer a card, the more of the chord sounds.</summary>
internal static class Cards
{
    public static Effect[] All =>
    [
        new("box_fly", Effect.Usual, Fly),
        new("box_wait_loop", Effect.Ground, Wait, Loop: true),
        new("box_open", Effect.Feast - 2, Open),
        new("card_common", Effect.Usual - 1, () => Turn(0.45, ["D5"])),
        new("card_rare", Effect.Usual, () => Turn(0.7, ["D5", "F#5"])),
        new("card_epic", Effect.Usual + 2, () => Turn(1.1, ["D5", "F#5", "A5"])),
        new("card_legendary", Effect.Feast, () => Turn(1.8, ["D5", "F#5", "A5", "D6"])),
        new("card_mythic", Effect.Feast, Mythic),
    ];

    /// <summary>Air, then the box lands and hops once.</summary>
    private static Sound Fly()
    {
        Func<double, double> air = Wind(51, t => 500 + (3000 * Math.Min(1.0, t / 0.34)), 1.2);
        return Room.Add(
            new Sound(1.0)
                .Add(0, 0.36, t => air(t) * Math.Pow(Math.Min(1.0, t / 0.3), 2), 0.3)
                .Add(0.34, 0.25, Struck((150, 1, 0.14), (310, 0.5, 0.06), (1200, 0.2, 0.02)), 0.8)
                .Add(0.54, 0.2, Struck((190, 1, 0.1), (380, 0.4, 0.05)), 0.4),
            0.12, 0.4).Ends();
    }

    /// <summary>Four tones that swell in turn, each a whole number of times in the circle.</summary>
    private static Sound Wait()
    {
        const double Seconds = 4.5;
        var sound = new Sound(Seconds);
        string[] notes = ["A4", "D5", "E5", "A5"];
        for (int i = 0; i < notes.Length; i++)
        {
            double hertz = Math.Round(Note(notes[i]) * Seconds) / Seconds;
            double phase = i / 4.0;
            sound.Add(0, Seconds, t => Math.Sin(t * hertz * Math.Tau) * Math.Pow(0.5 - (0.5 * Math.Cos(((t / Seconds) + phase) * Math.Tau)), 2), 0.2, (i * 0.3) - 0.45);
        }
        return sound;
    }

    /// <summary>Two latches, then the light comes out.</summary>
    private static Sound Open()
    {
        Func<double, double> air = Wind(52, t => 6000 * Math.Exp(-t * 3), 1);
        return Room.Add(
            new Sound(1.4)
                .Add(0, 0.06, Struck((1700, 1, 0.02), (3900, 0.6, 0.01), (600, 0.7, 0.03)), 0.5, -0.2)
                .Add(0.07, 0.06, Struck((1500, 1, 0.02), (3600, 0.6, 0.01), (560, 0.7, 0.03)), 0.5, 0.2)
                .Add(0.12, 0.6, t => air(t) * Decay(t, 0.4, 0.02), 0.3)
                .Add(0.12, 0.4, Struck((92, 1, 0.25), (184, 0.3, 0.1)), 0.7)
                .Add(0.16, 1.1, Bell(Note("D6"), 0.9), 0.16, 0.3)
                .Add(0.22, 1.1, Bell(Note("A6"), 0.7), 0.1, -0.3),
            0.25, 1.0).Ends();
    }

    /// <summary>A flick of paper and as many notes as the rarity has earned.</summary>
    private static Sound Turn(double seconds, string[] notes)
    {
        var sound = new Sound(seconds).Add(0, 0.05, Puff(53, 4200, 0.8, 0.012), 0.45);
        for (int i = 0; i < notes.Length; i++)
        {
            double at = 0.03 + (i * 0.075);
            sound.Add(at, seconds - at, Bar(Note(notes[i]), 0.4), 0.4, (i * 0.2) - 0.3);
            if (notes.Length > 1)
                sound.Add(at, seconds - at, Bell(Note(notes[i]) * 2, 0.5), 0.07, 0.3 - (i * 0.2));
        }
        if (notes.Length > 2)
            sound.Add(0.1, seconds - 0.1, Pluck(Note(notes[^1]) / 4, 0.8), 0.35);
        if (notes.Length > 3)
        {
            foreach (string note in new[] { "D4", "F#4", "A4", "D5" })
                sound.Add(0.3, 1.3, Rewards.Brass(Note(note), 0.9), 0.2);
            sound.Add(0.3, 0.5, Struck((80, 1, 0.3), (160, 0.3, 0.12)), 0.7);
        }
        return Room.Add(sound, 0.16 + (0.03 * notes.Length), 0.4 + (0.2 * notes.Length)).Ends();
    }

    /// <summary>The legendary fanfare, and stars that fall behind it.</summary>
    private static Sound Mythic()
    {
        var sound = new Sound(3.0).Add(0, Turn(1.8, ["D5", "F#5", "A5", "D6"]), 0.8);
        string[] stars = ["F#7", "D7", "A6", "F#6", "E6", "D6", "A5"];
        for (int i = 0; i < stars.Length; i++)
            sound.Add(0.7 + (i * 0.11), 1.2, Bell(Note(stars[i]), 0.8), 0.1, (i % 2 * 0.8) - 0.4);
        foreach (string note in new[] { "D4", "F#4", "A4", "E5" })
            sound.Add(0.6, 2.2, t => Math.Sin(t * Note(note) * Math.Tau) * Math.Sin(Math.PI * Math.Min(1.0, t / 2.2)), 0.08);
        return Room.Add(sound, 0.32, 1.6).Ends();
    }
}
