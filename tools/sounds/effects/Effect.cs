using System;

namespace Sounds;

/// <summary>A recipe for one file: what it is called, how loud it shall be, and how it is made.</summary>
/// <param name="Decibels">Loudness to the ear. What is heard often is quieter than what is a feast.</param>
internal sealed record Effect(string Name, double Decibels, Func<Sound> Make, bool Stereo = false, bool Loop = false)
{
    /// <summary>Heard many times a minute.</summary>
    public const double Often = -27.0;

    /// <summary>One coin: what all others are measured by.</summary>
    public const double Coin = Often;

    /// <summary>Clicks strike harder than their loudest fifth of a second tells.</summary>
    public const double Touch = Often - 4.0;

    public const double Usual = -23.0;

    /// <summary>Heard now and then, and worth looking up for.</summary>
    public const double Feast = -19.0;

    /// <summary>Runs on below everything else.</summary>
    public const double Ground = -29.0;

    public static Effect[] All => [.. Taps.All, .. Rewards.All, .. Interface.All, .. Bosses.All, .. Passing.All, .. Nitro.All, .. Weather.All, .. Engines.All, .. Cards.All, .. Cars.All, .. Goals.All, .. Company.All, .. Skills.All, .. TitleTune.All];
}
