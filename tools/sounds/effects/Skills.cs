using System;
using System.Globalization;
using System.Linq;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The race skills, the wheel of a hire, and the way into the sun.</summary>
internal static class Skills
{
    private const double LoopSeconds = 3.0;

    /// <summary>Each skill has a note, a place in the spectrum and a beat of its own: all five may run at once.</summary>
    private static readonly (string Note, double Hertz, int Beats)[] kinds =
        [("D3", 240, 6), ("A3", 520, 9), ("D4", 1100, 4), ("F#4", 1900, 7), ("A4", 3400, 12)];

    public static Effect[] All =>
    [
        .. kinds.Select((kind, i) => new Effect(Name(i, "start"), Effect.Usual, () => Start(kind.Note, i))),
        .. kinds.Select((kind, i) => new Effect(Name(i, "loop"), -36.0, () => Run(kind.Hertz, kind.Beats, i), Stereo: true, Loop: true)),
        new("skill_end", -26.0, End),
        new("hire_tick", -38.0, () => new Sound(0.06).Add(0, 0.06, Bar(Note("A5"), 0.04)).Ends()),
        new("hire_turn", -20.0, Turn),
        new("ascend_go", -16.0, Go, Stereo: true),
    ];

    private static string Name(int skill, string part) => string.Create(CultureInfo.InvariantCulture, $"skill_{skill + 1}_{part}");

    /// <summary>A thump, a breath of air, a note and its fifth.</summary>
    private static Sound Start(string note, int seed)
    {
        Func<double, double> air = Wind(200 + seed, t => 600 + (3600 * t), 1.1);
        return Room.Add(
            new Sound(0.9)
                .Add(0, 0.3, Struck((95, 1, 0.2), (190, 0.4, 0.1)), 0.7)
                .Add(0, 0.4, t => air(t) * Math.Pow(Math.Sin(Math.PI * t / 0.4), 2), 0.35)
                .Add(0.05, 0.8, Pluck(Note(note), 0.6), 0.45, -0.2)
                .Add(0.12, 0.7, Pluck(Note(note) * 1.5, 0.6), 0.4, 0.2),
            0.2, 0.8).Ends();
    }

    /// <summary>A band of noise that beats a whole number of times a round.</summary>
    private static Sound Run(double hertz, int beats, int seed) => new Sound(LoopSeconds)
        .Add(0, LoopSeconds, Noise(210 + seed), 1.0, -0.8)
        .Add(0, LoopSeconds, Noise(220 + seed), 1.0, 0.8)
        .Around(Filter.HighPass(hertz * 0.6))
        .Around(Filter.LowPass(hertz * 1.5))
        .Shape(t => 0.65 + (0.35 * Math.Sin(t * beats / LoopSeconds * Math.Tau)));

    private static Sound End()
    {
        Func<double, double> air = Wind(230, t => 3200 * Math.Exp(-t * 4), 1.1);
        return Room.Add(
            new Sound(0.6)
                .Add(0, 0.5, t => air(t) * Decay(t, 0.5, 0.01), 0.4)
                .Add(0, 0.4, Pluck(Note("A4"), 0.3), 0.4)
                .Add(0.09, 0.5, Pluck(Note("D4"), 0.4), 0.45),
            0.15, 0.5).Ends();
    }

    private static Sound Turn()
    {
        Func<double, double> air = Wind(231, t => 500 + (9000 * t), 1.0);
        var sound = new Sound(1.5).Add(0, 0.35, t => air(t) * Math.Pow(t / 0.35, 2), 0.5);
        string[] notes = ["G4", "D5", "A5"];
        for (int i = 0; i < notes.Length; i++)
            sound.Add(0.35 + (i * 0.07), 1.1, Pluck(Note(notes[i]), 0.8), 0.34, (i * 0.3) - 0.3).Add(0.35 + (i * 0.07), 1.0, Bell(Note(notes[i]) * 2, 0.8), 0.14, 0.3 - (i * 0.3));
        return Room.Add(sound, 0.25, 1.0).Ends();
    }

    /// <summary>The engine climbs two octaves, a breath, and the horns see the sun.</summary>
    private static Sound Go()
    {
        const double Climb = 1.7;
        const double Step = 0.56;
        Func<double, double> low = Saw(t => 70 * Math.Pow(4.0, t / Climb));
        Func<double, double> high = Saw(t => 140.7 * Math.Pow(4.0, t / Climb), 0.3);
        Func<double, double> air = Wind(232, t => 300 + (3800 * Math.Pow(t / Climb, 2)), 0.9);
        var engine = new Sound(Climb)
            .Add(0, Climb, t => ((low(t) * 0.6) + (high(t) * 0.4)) * (0.25 + (0.75 * t / Climb)), 0.5)
            .Add(0, Climb, t => air(t) * Math.Pow(t / Climb, 2), 0.9)
            .Through(Filter.LowPass(2600))
            .Drive(1.4)
            .Ends(0.05, 0.12);
        var sound = new Sound(7.0).Add(0, engine, 0.8);
        string[][] chords = [["G3", "D4", "G4", "B4"], ["A3", "E4", "A4", "C#5"], ["D3", "A3", "D4", "F#4", "A4", "D5"]];
        for (int i = 0; i < chords.Length; i++)
        {
            double at = Climb + 0.25 + (i * Step);
            double seconds = i == chords.Length - 1 ? 2.6 : Step * 0.92;
            foreach (string note in chords[i])
                sound.Add(at, seconds + 0.1, Rewards.Brass(Note(note), seconds), 0.2);
            sound.Add(at, 0.6, Struck((62, 1, 0.5), (124, 0.4, 0.2)), 0.8);
        }
        double last = Climb + 0.25 + (2 * Step);
        Func<double, double> cymbal = Wind(233, _ => 7000, 0.5);
        sound.Add(last, 2.2, t => cymbal(t) * Decay(t, 2.2, 0.005), 0.35);
        string[] tune = ["F#5", "E5", "D5", "A5"];
        for (int i = 0; i < tune.Length; i++)
            sound.Add(last + 0.3 + (i * 0.28), 1.8, Bell(Note(tune[i]), 1.5), 0.18, (i * 0.3) - 0.45);
        return Room.Add(sound, 0.3, 1.6).Ends(fadeOut: 0.5);
    }
}
