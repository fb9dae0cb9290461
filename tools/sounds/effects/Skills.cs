using System;
using System.Collections.Generic;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds of the five skills, each with its own notes and pitch.</summary>
internal static class Skills
{
    private const double LoopSeconds = 3.0;

    private static readonly (string Notes, double Hertz, int Beats)[] skills =
        [("D3 A3", 240, 6), ("A3 E4", 520, 9), ("D4 A4", 1100, 4), ("F#4 C#5", 1900, 7), ("A4 E5", 3400, 12)];

    public static Effect[] All
    {
        get
        {
            var all = new List<Effect>
            {
                new("skill_end", Effect.Coin + 1, static () => new Sound(0.6).Air(0, 0.5, 2600, 400).Plucks(0.05, 0.1, "A4 D4", 0.35, 0.35).InRoom(0.12, 0.4)),
            };
            for (int i = 0; i < skills.Length; i++)
            {
                int n = i;
                all.Add(new Effect($"skill_{n + 1}_start", Effect.Coin + 4, () => Start(skills[n].Notes, skills[n].Hertz), Stereo: true));
                all.Add(new Effect($"skill_{n + 1}_loop", Effect.Coin - 9, () => Blow(n, skills[n].Hertz, skills[n].Beats), Stereo: true, Loop: true));
            }
            return [.. all];
        }
    }

    private static Sound Start(string notes, double hertz) =>
        new Sound(0.9).Drum(0, 0.7).Air(0.02, 0.5, hertz * 0.6, hertz * 1.6, 0.45).Plucks(0.05, 0.07, notes, 0.4, 0.6).InRoom(0.18, 0.7);

    /// <summary>The volume swells a whole number of times in the loop, so that the end fits the start.</summary>
    private static Sound Blow(int seed, double hertz, int beats)
    {
        var sound = new Sound(LoopSeconds);
        sound.Add(0, LoopSeconds, Noise(250 + seed), 1.0, -1.0).Add(0, LoopSeconds, Noise(260 + seed), 1.0, 1.0);
        return sound.Around(Filter.BandPass(hertz, 2.2)).Around(Filter.BandPass(hertz, 2.2))
            .Shape(t => 0.65 + (0.35 * Math.Sin(t * beats / LoopSeconds * Math.Tau)));
    }
}
