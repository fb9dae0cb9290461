using System;

namespace Sounds;

/// <summary>A chord: its bass note and four notes that lie close to those of its neighbours, so that no voice jumps.</summary>
internal sealed record Chord(int Bass, params int[] Notes)
{
    public static Chord Of(string name) => name switch
    {
        "Bm7" => Make("B1", "A3", "B3", "D4", "F#4"),
        "G" => Make("G1", "G3", "B3", "D4", "F#4"),
        "D" => Make("D2", "A3", "D4", "E4", "F#4"),
        "D/F#" => Make("F#1", "A3", "D4", "F#4", "A4"),
        "A" => Make("A1", "A3", "B3", "C#4", "E4"),
        "Asus" => Make("A1", "A3", "B3", "D4", "E4"),
        "Em7" => Make("E2", "G3", "B3", "D4", "E4"),
        "F#m7" => Make("F#1", "A3", "C#4", "E4", "F#4"),
        "Bm" => Make("B1", "F#3", "B3", "D4", "F#4"),
        "F#" => Make("F#1", "F#3", "A#3", "C#4", "E4"),
        "Em" => Make("E2", "G3", "B3", "E4", "G4"),
        "C" => Make("C2", "G3", "C4", "E4", "G4"),
        _ => throw new ArgumentException($"Nobody wrote down the chord '{name}'."),
    };

    private static Chord Make(string bass, params string[] notes) => new(Part.Key(bass), Array.ConvertAll(notes, Part.Key));
}
