/*
 * Renders fanfares and short signals for progress and rewards. Simple entries are chains of Kit
 * calls; League, Grid and Podium place horns, drums and cymbals on a time grid worked out from the
 * loop index. Grid also borrows Passing.Whoosh for its cars, so a change there is heard here.
 * Every chain ends in InRoom, which must come after the last note to give it an echo.
 */
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds of achievements, quests, leagues, events, cups and purchases.</summary>
internal static class Goals
{
    /// <summary>
    /// Loudness is counted from the coin's -27: league_done and podium, the loudest here, reach
    /// -18.
    /// </summary>
    public static Effect[] All =>
    [
        new("stage_done", Effect.Coin + 2, () => new Sound(0.8).Plucks(0, 0.08, "D5 A5").InRoom(0.18, 0.6)),
        new("division_done", Effect.Coin + 6, () => new Sound(1.6).Horns(0, 0.12, "A4 D5 F#5", 0.5, 0.34).Drum(0.24, 0.5).InRoom(0.24, 1.0), Stereo: true),
        new("league_done", Effect.Coin + 9, League, Stereo: true),
        new("quest_done", Effect.Coin + 3, () => new Sound(0.9).Glass(0, 0.09, "F#5 E5 A5", 0.3, 0.6).InRoom(0.2, 0.7)),
        new("claim", Effect.Coin + 3, () => new Sound(0.8).Click(0).Wood(0.04, 0, "D5").Glass(0.1, 0, "A5", 0.26, 0.6).InRoom(0.16, 0.6)),
        new("streak", Effect.Coin + 6, () => new Sound(1.4).Air(0, 0.5, 350, 2400, 0.5).Plucks(0.16, 0.06, "D4 A4 B4 D5 F#5", 0.35, 0.7).InRoom(0.22, 0.9), Stereo: true),
        new("event_step", Effect.Coin + 2, () => new Sound(0.6).Wood(0, 0.05, "A5 D6").InRoom(0.14, 0.5)),
        new("purchase", Effect.Coin + 7, () => new Sound(1.9)
            .Click(0, 900, 0.6).Click(0.05, 1400, 0.6).Plucks(0.1, 0.05, "G4 B4 D5 F#5 A5", 0.28, 0.9).Glass(0.1, 0.05, "G4 B4 D5 F#5 A5", 0.18, 1.2).InRoom(0.26, 1.2), Stereo: true),
        new("tournament_start", Effect.Coin + 8, Grid, Stereo: true),
        new("podium", Effect.Coin + 9, Podium, Stereo: true),
        new("place", Effect.Coin + 4, () => new Sound(1.3).Horns(0, 0.14, "D4 A4", 0.5, 0.36).InRoom(0.22, 0.9)),
    ];

    /// <summary>
    /// Four chords 0.3 s apart, the last one held. It falls at 0.9 s together with the cymbal, so a
    /// new tempo has to move both.
    /// </summary>
    private static Sound League()
    {
        var sound = new Sound(3.6);
        string[] chords = ["D4 F#4 A4", "E4 G4 B4", "G4 B4 D5", "D4 A4 D5 F#5"];
        for (int i = 0; i < chords.Length; i++)
            sound.Horns(i * 0.3, 0, chords[i], i == 3 ? 1.7 : 0.26, 0.26).Drum(i * 0.3, 0.6);
        return sound.Cymbal(0.9).Glitter(1.0, 1.6, 18, 0.09).InRoom(0.26, 1.5);
    }

    /// <summary>The start of a tournament: three horn calls, and the cars drive off.</summary>
    private static Sound Grid()
    {
        var sound = new Sound(3.6);
        // The calls at 0, 0.5 and 1 s use only two notes; the full chord on the next beat, 1.5 s,
        // answers them.
        for (int i = 0; i < 3; i++)
            sound.Horns(i * 0.5, 0, "D4 A4", 0.34, 0.34).Drum(i * 0.5, 0.4);
        sound.Horns(1.5, 0, "D4 F#4 A4 D5 F#5", 1.3, 0.22).Drum(1.5, 0.8).Cymbal(1.5);
        // The cars start at 1.55, 1.85, 2.15 and 2.45 s, and the last is gone at 3.25 s. The
        // changing sign of the side makes them cross in alternating directions.
        for (int i = 0; i < 4; i++)
            sound.Add(1.55 + (i * 0.3), Passing.Whoosh(230 + i, 0.8, 1000 + (i * 200), 80 + (i * 20), i % 2 == 0 ? 0.8 : -0.8), 0.55);
        return sound.InRoom(0.22, 1.2);
    }

    /// <summary>
    /// Horns play a tune over three chords, and a crowd joins in before the last note.
    /// </summary>
    private static Sound Podium()
    {
        string[] tune = ["A4", "A4", "D5", "E5", "F#5", "A5"];
        double[] at = [0.0, 0.18, 0.36, 0.72, 1.08, 1.44];
        string[] chords = ["D4 F#4 A4", "G3 B3 D4", "D4 F#4 A4"];
        var sound = new Sound(4.2);
        for (int i = 0; i < tune.Length; i++)
            sound.Horns(at[i], 0, tune[i], i == 5 ? 1.6 : 0.3, 0.34);
        // The chords fall at 0.36, 0.9 and 1.44 s. The first and last meet tune notes 3 and 6; the
        // middle one sounds between two notes.
        for (int i = 0; i < chords.Length; i++)
            sound.Horns(0.36 + (i * 0.54), 0, chords[i], i == 2 ? 1.6 : 0.5, 0.18).Drum(0.36 + (i * 0.54));
        // A cheering crowd: nine noises, each with its own moving pitch.
        for (int i = 0; i < 9; i++)
        {
            double middle = 500 + (i * 170);
            // The lambda reads the loop variable i, which all passes share. This works because Add
            // computes the samples at once, before i changes.
            System.Func<double, double> voice = Wind(240 + i, t => middle * (1.0 + (0.08 * System.Math.Sin((t * (2.1 + (i * 0.37))) + i))), 3.0);
            // Each voice fades in over 0.4 s, holds until 1.3 s and fades out by 2.7 s, which is
            // 4.0 s in the whole sound.
            sound.Add(1.3, 2.7, t => voice(t) * System.Math.Min(1.0, t / 0.4) * System.Math.Clamp((2.7 - t) / 1.4, 0.0, 1.0), 0.16, (i * 0.2) - 0.8);
        }
        return sound.InRoom(0.26, 1.6);
    }
}
