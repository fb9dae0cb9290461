/*
 * Renders short, quiet interface sounds from struck bars and bands of moving noise. The table
 * calls Swish with true or false, so opening and closing share one shape with opposite directions.
 * Every entry passes through Ends as its last step, after any echo.
 */
using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds of buttons, tabs and windows: soft and wooden, so that they don't disturb.</summary>
internal static class Interface
{
    public static Effect[] All =>
    [
        new("button", Effect.Touch, () => new Sound(0.12)
            .Add(0, 0.1, Bar(Note("A4"), 0.07), 0.6)
            .Add(0, 0.01, Puff(51, 4000, 1.5, 0.006), 0.4)
            .Ends()),
        new("tab", Effect.Touch, () => new Sound(0.2)
            .Add(0, 0.1, Bar(Note("D5"), 0.06), 0.5)
            .Add(0.045, 0.12, Bar(Note("A5"), 0.08), 0.5)
            .Ends()),
        new("popup_open", Effect.Often, () => Swish(true)),
        new("popup_close", Effect.Often, () => Swish(false)),
        new("slide", Effect.Often, Slide, Stereo: true),
        new("refused", Effect.Often, () => new Sound(0.28)
            .Add(0, 0.12, Bar(Note("F#4"), 0.08), 0.6)
            .Add(0.08, 0.2, Bar(Note("D4"), 0.12), 0.6)
            .Ends()),
    ];

    /// <summary>
    /// Opening lets the noise rise from 700 to 2860 Hz and plays D5, A5; closing lets it fall from
    /// 2900 to 740 Hz and plays A4, D4.
    /// </summary>
    private static Sound Swish(bool open)
    {
        // The falling pitch would drop below zero after 0.32 s, so the noise must stay shorter
        // than that; it lasts 0.24 s.
        Func<double, double> air = Wind(52, t => open ? 700 + (9000 * t) : 2900 - (9000 * t), 1.0);
        var sound = new Sound(0.5)
            .Add(0, 0.24, t => air(t) * Math.Pow(Math.Sin(Math.PI * t / 0.24), 2), 0.5)
            .Add(open ? 0.09 : 0.03, 0.3, Bar(Note(open ? "D5" : "A4"), 0.16), 0.35)
            .Add(open ? 0.13 : 0.08, 0.3, Bar(Note(open ? "A5" : "D4"), 0.18), 0.3);
        return Room.Add(sound, 0.1, 0.4).Ends();
    }

    private static Sound Slide()
    {
        // The pitch climbs from 600 to 2800 Hz at 0.15 s and returns, peaking together with the
        // volume.
        Func<double, double> air = Wind(53, t => 600 + (2200 * Math.Sin(Math.PI * t / 0.3)), 0.9);
        return new Sound(0.32).Add(0, 0.3, t => air(t) * Math.Pow(Math.Sin(Math.PI * t / 0.3), 2)).Ends();
    }
}
