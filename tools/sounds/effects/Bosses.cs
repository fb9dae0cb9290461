/*
 * Builds the effects of boss fights by laying tones and noise over each other at set times in a
 * Sound. The list pairs each name with a function, so nothing is computed until an effect is made.
 * The three longer sounds are mixed first, then passed through Room.Add, and faded out last, so
 * that the fade also covers what the room adds.
 */
using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds of boss fights: the boss comes, time runs short, the player wins or loses.</summary>
internal static class Bosses
{
    public static Effect[] All =>
    [
        new("boss_start", Effect.Feast, Entrance, Stereo: true),
        new("boss_win", Effect.Feast, Win, Stereo: true),
        new("boss_lose", Effect.Feast, Lose, Stereo: true),
        new("boss_hurry", Effect.Usual, () => new Sound(0.3)
            .Add(0, 0.12, Rewards.Brass(Note("A4"), 0.09), 0.5)
            .Add(0.13, 0.14, Rewards.Brass(Note("A4"), 0.1), 0.5)
            .Ends()),
    ];

    /// <summary>Deep horns that quickly get bright, and a very low drum.</summary>
    private static Sound Entrance()
    {
        var sound = new Sound(2.8);
        int seed = 61;
        foreach ((string note, double pan) in new[] { ("B1", 0.0), ("B2", -0.5), ("F#2", 0.5), ("B2", 0.3), ("D3", -0.3) })
        {
            // The seeds 61 to 65 raise the notes by 0.22, 0.44, 0.66, 0.88 and 0 percent. The two
            // B2 notes thus differ slightly and don't merge into one.
            double hertz = Note(note) * (1.0 + ((seed++ % 5) * 0.0022));
            // The seed has already gone up here: the first note passes 0.06, the next 0.19, so no
            // two voices get the same value.
            Func<double, double> saw = Saw(_ => hertz, seed * 0.13 % 1);
            var filter = new Filter();
            // The filter opens from 90 over 0.12 s, then Decay closes it again. Halfway, at 0.06
            // s, it stands at 90 plus 950 times Decay.
            sound.Add(0.02, 2.6, t => filter.Run(saw(t), 90 + (1900 * Math.Min(1.0, t / 0.12) * Decay(t, 3.2, 0.05)), 1.3).Low * Decay(t, 3.4, 0.04), 0.4, pan);
        }
        // Falls from 123 Hz to about 53 within 0.1 s, which makes the tone sound struck.
        Func<double, double> drum = Sine(t => 48 + (75 * Math.Exp(-t * 28)));
        foreach ((double at, double volume) in new[] { (0.0, 1.0), (0.75, 0.55), (0.94, 0.75) })
        {
            // The puff scales with the stroke, so soft and loud strokes keep the same balance.
            sound.Add(at, 0.8, t => drum(t) * Decay(t, 0.7), volume)
                .Add(at, 0.2, Puff(62, 900, 0.7, 0.12), 0.4 * volume);
        }
        Func<double, double> air = Wind(63, t => 400 + (2600 * Math.Exp(-t * 2)), 1.0);
        sound.Add(0, 1.8, t => air(t) * Decay(t, 1.6, 0.01), 0.3);
        return Room.Add(sound.Drive(1.4), 0.22, 1.6, 3500).Ends(fadeOut: 0.3);
    }

    private static Sound Win()
    {
        // The cymbal ends last, at 0.44 + 2.4 = 2.84 s, which leaves about half a second for the
        // room. Longer parts need a longer sound.
        var sound = new Sound(3.4);
        (string[] Notes, double At, double Length)[] chords =
        [
            (["G3", "D4", "G4", "B4"], 0.0, 0.2),
            (["A3", "E4", "A4", "C#5"], 0.22, 0.2),
            (["D3", "A3", "D4", "F#4", "A4", "D5"], 0.44, 1.8),
        ];
        foreach ((string[] notes, double at, double length) in chords)
        {
            // Spreads a chord from its lowest note at -0.6 in steps of 0.3; the sixth note reaches
            // 0.9.
            for (int i = 0; i < notes.Length; i++)
                sound.Add(at, length + 0.1, Rewards.Brass(Note(notes[i]), length), 0.24, (i * 0.3) - 0.6);
            Func<double, double> drum = Sine(t => 52 + (80 * Math.Exp(-t * 30)));
            sound.Add(at, 0.5, t => drum(t) * Decay(t, 0.4), 0.7);
        }
        Func<double, double> cymbal = Noise(64);
        Filter high = new();
        sound.Add(0.44, 2.4, t => high.Run(cymbal(t), 5200, 0.6).High * Decay(t, 2.0, 0.004), 0.16);
        // Only notes of the last chord, D major, because they ring over it from 0.6 s on.
        string[] sparkle = ["A5", "D6", "F#6", "A6", "D6", "F#6", "A6"];
        for (int i = 0; i < sparkle.Length; i++)
            sound.Add(0.6 + (i * 0.09), 1.0, Bell(Note(sparkle[i]), 0.7), 0.09, i % 2 == 0 ? -0.6 : 0.6);
        return Room.Add(sound, 0.25, 1.6).Ends(fadeOut: 0.3);
    }

    /// <summary>Sounds disappointed, but not like a punishment, since the player can try again at once.</summary>
    private static Sound Lose()
    {
        var sound = new Sound(2.4);
        (string Note, double At, double Length)[] tune = [("F#4", 0, 0.22), ("E4", 0.26, 0.22), ("B3", 0.52, 1.1)];
        foreach ((string note, double at, double length) in tune)
        {
            // Halving the frequency doubles each note an octave lower, a little quieter and on the
            // other side.
            sound.Add(at, length + 0.1, Rewards.Brass(Note(note), length), 0.4, -0.2)
                .Add(at, length + 0.1, Rewards.Brass(Note(note) / 2, length), 0.35, 0.2);
        }
        // An engine that runs down: 70 Hz at first, about 28 after one second. The filter below
        // closes along with it, from 420 to about 155.
        Func<double, double> engine = Saw(t => 70 * Math.Exp(-t * 0.9));
        var filter = new Filter();
        sound.Add(0.5, 1.5, t => filter.Run(engine(t), 420 * Math.Exp(-t), 0.8).Low * Decay(t, 1.6, 0.05), 0.5);
        return Room.Add(sound, 0.25, 1.4, 3500).Ends(fadeOut: 0.3);
    }
}
