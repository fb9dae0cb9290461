/*
 * Builds a table of effects, each a name, a loudness relative to a coin and a function that
 * renders the sound only when it is called. Effect.All joins this table with the others. Short
 * entries chain the building blocks from Kit; Waiting and Mythic compute their notes in loops.
 * InRoom comes last in a chain, since it adds the echo and then fades the end.
 */
using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds of boxes, cards and changes in the crew. Rarer cards have more notes.</summary>
internal static class Cards
{
    /// <summary>
    /// In card_legendary the fourth note starts at 0.05 + 3 * 0.08 = 0.29 s, just when the drum and
    /// horns enter. If you change the gap, move those too.
    /// </summary>
    public static Effect[] All =>
    [
        new("box_fly", Effect.Coin + 4, () => new Sound(0.9).Air(0, 0.6, 500, 3500).Knock(0.6, 150).Knock(0.7, 190, 0.5).InRoom(0.12, 0.4)),
        new("box_wait_loop", Effect.Coin - 6, Waiting, Stereo: true, Loop: true),
        new("box_open", Effect.Coin + 6, () => new Sound(1.3)
            .Click(0, 1300, 0.6).Click(0.07, 1700, 0.7).Air(0.08, 0.6, 6000, 700, 0.35).Drum(0.1, 0.5).Glass(0.14, 0.07, "D6 A6").InRoom(), Stereo: true),
        new("card_common", Effect.Coin + 2, () => new Sound(0.45).Paper(0).Wood(0.05, 0, "D5").InRoom(0.1, 0.4)),
        new("card_rare", Effect.Coin + 3, () => new Sound(0.6).Paper(0).Wood(0.05, 0.07, "D5 F#5").Glass(0.12, 0, "F#6", 0.1, 0.4).InRoom(0.14, 0.5)),
        new("card_epic", Effect.Coin + 5, () => new Sound(0.95)
            .Paper(0).Wood(0.05, 0.07, "D5 F#5 A5").Plucks(0.05, 0.07, "D4 F#4 A4", 0.25, 0.5).Glitter(0.2, 0.4, 6).InRoom(), Stereo: true),
        new("card_legendary", Effect.Coin + 7, () => new Sound(1.6)
            .Paper(0).Wood(0.05, 0.08, "D5 F#5 A5 D6").Plucks(0.05, 0.08, "D4 F#4 A4 D5", 0.25, 0.6)
            .Drum(0.29, 0.6).Horns(0.29, 0, "D4 F#4 A4 D5", 0.9, 0.2).Glitter(0.35, 0.7, 9).InRoom(0.25, 1.2), Stereo: true),
        new("card_mythic", Effect.Coin + 6, Mythic, Stereo: true),
        new("card_new", Effect.Coin, () => new Sound(0.7).Glass(0, 0.06, "A6 D7", 0.3, 0.5).InRoom(0.2, 0.6)),
        new("hire_tick", Effect.Coin - 11, () => new Sound(0.06).Add(0, 0.05, Bar(Note("A5"), 0.035), 0.5).Ends(fadeOut: 0.01)),
        new("hire_turn", Effect.Coin + 7, () => new Sound(1.5)
            .Air(0, 0.35, 600, 3000).Plucks(0.3, 0.07, "G4 D5 A5", 0.35, 0.8).Glass(0.3, 0.07, "G4 D5 A5", 0.2).InRoom(0.25, 1.1), Stereo: true),
        new("fire", Effect.Coin + 1, () => new Sound(1.0).Knock(0, 95, 1.0).Click(0.02, 800, 0.5).Plucks(0.2, 0.14, "F#4 D4").InRoom(0.16, 0.6)),
    ];

    /// <summary>Each note has a whole number of waves, so that the loop's end fits its start.</summary>
    private static Sound Waiting()
    {
        const double Seconds = 4.5;
        var sound = new Sound(Seconds);
        string[] notes = ["A4", "D5", "E5", "A5"];
        for (int i = 0; i < notes.Length; i++)
        {
            // A note of 587.33 Hz would make 2642.99 waves in 4.5 s. Rounding to 2643 shifts it by
            // a few thousandths of a hertz and avoids a click at the seam.
            double hertz = Math.Round(Note(notes[i]) * Seconds) / Seconds;
            double turn = i / 4.0;
            // Each note swells once per loop, a quarter loop after the one before: D5 is loudest
            // at 1.125 s and silent at 3.375 s.
            sound.Add(0, Seconds, t => Math.Sin(t * hertz * Math.Tau) * Math.Pow(0.5 + (0.5 * Math.Cos(((t / Seconds) - turn) * Math.Tau)), 2), 0.3, (i * 0.4) - 0.6);
        }
        // InRoom is left out here because its fade-out would leave a dip at every repeat.
        return sound;
    }

    /// <summary>Made to be heard together with the sound of a legendary card.</summary>
    private static Sound Mythic()
    {
        // 0.31 s lies just behind the drum and horns that card_legendary starts at 0.29 s, so keep
        // the two in step.
        var sound = new Sound(2.6).Glass(0.31, 0, "F#6", 0.3, 1.4);
        foreach (string note in new[] { "D4", "F#4", "A4", "E5" })
        {
            sound.Add(0.31, 2.2, Synth.Pad(Note(note), 1.3, 0.8, 0.6, 0), 0.25, -0.6)
                .Add(0.31, 2.2, Synth.Pad(Note(note), 1.3, 0.8, 0.6, 1), 0.25, 0.6);
        }
        string[] fall = ["D7", "B6", "A6", "F#6", "E6", "D6", "B5", "A5"];
        // The last bell starts at 0.6 + 7 * 0.11 = 1.37 s and ends at 2.07 s, inside the 2.6 s.
        for (int i = 0; i < fall.Length; i++)
            sound.Add(0.6 + (i * 0.11), 0.7, Bell(Note(fall[i]), 0.6), 0.1, i % 2 == 0 ? -0.7 : 0.7);
        return sound.InRoom(0.3, 1.6);
    }
}
