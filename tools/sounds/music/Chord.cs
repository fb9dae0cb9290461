using System;

namespace Sounds;

/// <summary>The bass note and the four upper notes of a chord. The upper notes lie close to those of other chords, so that no voice jumps.</summary>
internal sealed record Chord(int Root, params int[] Notes)
{
    public static Chord Of(string name) => name switch
    {
        "Dmaj7" => Make("D", "A3", "C#4", "E4", "F#4"),
        "F#m7" => Make("F#", "A3", "C#4", "E4", "F#4"),
        "D" => Make("D", "A3", "D4", "E4", "F#4"),
        "A" => Make("A", "B3", "C#4", "E4", "A4"),
        "A/C#" => Make("C#", "B3", "C#4", "E4", "A4"),
        "Asus" => Make("A", "B3", "D4", "E4", "A4"),
        "Bm7" => Make("B", "A3", "B3", "D4", "F#4"),
        "Gmaj7" => Make("G", "B3", "D4", "F#4", "A4"),
        "D/F#" => Make("F#", "A3", "D4", "F#4", "A4"),
        "Em7" => Make("E", "B3", "D4", "E4", "G4"),
        "Bm" => Make("B", "F#3", "B3", "D4", "F#4"),
        "G" => Make("G", "G3", "B3", "D4", "G4"),
        "Em" => Make("E", "G3", "B3", "E4", "G4"),
        "C" => Make("C", "G3", "C4", "E4", "G4"),
        "F#" => Make("F#", "F#3", "A#3", "C#4", "E4"),
        _ => throw new ArgumentException($"There is no chord '{name}'."),
    };

    /// <summary>The chord's lowest bass note that isn't below a given key.</summary>
    public int Bass(string lowest)
    {
        int from = Part.Key(lowest);
        return from + ((Root - from + 120) % 12);
    }

    /// <summary>The chord's highest note, in any octave, that lies a third or more below a key.</summary>
    public int Below(int key)
    {
        for (int at = key - 3; ; at--)
        {
            if (Array.Exists(Notes, note => (note - at) % 12 == 0))
                return at;
        }
    }

    private static Chord Make(string root, params string[] notes) => new(Part.Key(root + "0"), Array.ConvertAll(notes, Part.Key));
}
