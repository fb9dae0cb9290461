/*
 * Holds melodies as text: each entry is a pitch, or a dash for silence, then a colon and a length.
 * The lengths between two "|" add up to 16, as in 3+3+2+6+2, so a changed length must be balanced
 * within its bar. Pitches are spelled as Tone.Note reads them, with sharps only: a flat such as
 * Bb4 would get index -1 there and sound as B3, without an error.
 */
namespace Sounds;

/// <summary>The tunes of all pieces, eight bars each; lengths in sixteenths.</summary>
internal static class Tunes
{
    public const string Theme = "F#5:3 E5:3 D5:2 B4:6 -:2 | C#5:3 D5:3 E5:8 -:2 | F#5:3 E5:3 D5:2 F#5:6 -:2 | E5:3 D5:3 C#5:8 -:2 | B5:3 A5:3 F#5:2 D5:6 -:2 | A5:3 F#5:3 D5:2 E5:3 F#5:3 -:2 | G5:3 F#5:3 E5:2 D5:4 B4:4 | E5:12 -:4";
    public const string Again = "F#5:3 E5:3 D5:2 A5:8 | E5:3 C#5:3 B4:2 -:8 | D5:3 E5:3 F#5:2 B5:6 A5:2 | C#5:3 E5:3 -:10 | D5:3 F#5:3 A5:2 B5:6 A5:2 | F#5:6 D5:2 -:8 | B4:3 D5:3 E5:2 G5:4 F#5:4 | E5:8 -:8";
    public const string Chorus = "B5:6 A5:2 F#5:6 -:2 | A5:6 E5:2 C#5:6 E5:2 | F#5:4 A5:4 C#6:6 B5:2 | A5:6 F#5:2 D5:6 -:2 | G5:6 F#5:2 E5:4 B5:4 | C#6:6 A5:2 E5:6 F#5:2 | A5:10 F#5:2 E5:2 F#5:2 | D5:10 -:6";
    public const string Light = "-:8 F#5:2 A5:2 B5:4 | A5:12 -:4 | -:8 E5:2 F#5:2 A5:4 | F#5:12 -:4 | -:8 E5:2 G5:2 B5:4 | C#6:6 B5:2 A5:8 | F#5:12 E5:4 | D5:8 -:8";
    public const string Calm = "-:4 F#4:4 A4:4 B4:4 | C#5:8 A4:8 | -:4 D5:4 C#5:4 B4:4 | E5:8 C#5:8 | -:4 B4:4 D5:4 F#5:4 | A5:8 F#5:8 | G5:6 F#5:2 E5:4 D5:4 | E5:12 -:4";
    public const string Dark = "F#5:3 E5:3 D5:2 B4:8 | -:8 A4:3 C#5:3 E5:2 | D5:3 B4:3 A4:2 F#4:8 | -:8 B4:4 C#5:4 | D5:3 E5:3 G5:2 F#5:8 | E5:3 C#5:3 A4:2 -:8 | B4:3 D5:3 F#5:2 A5:8 | E5:6 D5:2 B4:8";
    public const string Long = "G5:12 F#5:4 | E5:12 C#5:4 | F#5:12 E5:4 | D5:12 -:4 | G5:6 F#5:2 E5:8 | A5:6 E5:2 C#5:8 | D5:6 C#5:2 B4:8 | -:16";
    public const string Answer = "-:8 D5:2 F#5:2 A5:4 | -:16 | -:8 A5:2 F#5:2 D5:4 | -:8 E5:4 C#5:4 | -:8 B4:2 D5:2 G5:4 | -:16 | -:8 F#5:2 D5:2 B4:4 | -:16";
    /// <summary>
    /// The C5 in bar seven is outside D major, which the tunes above keep to.
    /// </summary>
    public const string Fight = "F#5:3 E5:3 D5:2 B4:8 | -:8 B4:2 C#5:2 D5:4 | F#5:3 E5:3 D5:2 G5:8 | E5:3 C#5:3 A4:2 -:8 | G5:3 F#5:3 E5:2 B5:8 | -:8 B4:2 E5:2 G5:4 | G5:3 F#5:3 E5:2 C5:8 | F#5:12 -:4";
    public const string Storm = "B5:6 A5:2 F#5:8 | G5:6 F#5:2 D5:8 | E5:6 F#5:2 G5:8 | F#5:12 E5:4 | B5:6 C#6:2 D6:8 | B5:6 A5:2 G5:8 | E5:4 G5:4 C6:8 | A#5:12 -:4";
    /// <summary>
    /// The odd bars are silent, yet need their -:16 to hold the later bars in place.
    /// </summary>
    public const string Rest = "-:16 | F#5:3 E5:3 D5:2 B4:8 | -:16 | -:8 C#5:4 E5:4 | -:16 | B4:3 D5:3 F#5:2 A5:8 | -:16 | E5:6 D5:2 B4:8";
    /// <summary>
    /// Has six bars, so 96 sixteenths where the other tunes have 128.
    /// </summary>
    public const string Opening = "-:8 F#5:3 E5:3 D5:2 | A4:12 -:4 | -:8 F#5:3 A5:3 B5:2 | A5:12 -:4 | -:8 E5:2 G5:2 B5:4 | C#6:6 B5:2 A5:8";
}
