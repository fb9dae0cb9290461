using System;

namespace Sounds;

/// <summary>One sound file, and the method that makes it.</summary>
/// <param name="Decibels">Loudness as the ear hears it. Frequent sounds are quieter than rare ones.</param>
internal sealed record Effect(string Name, double Decibels, Func<Sound> Make, bool Stereo = false, bool Loop = false)
{
    /// <summary>For sounds that are heard many times a minute.</summary>
    public const double Often = -27.0;

    /// <summary>The loudness of a coin. Many other sounds are set in relation to it.</summary>
    public const double Coin = Often;

    /// <summary>For clicks. They seem louder than <see cref="Loudness.Of"/> measures, since they are so short.</summary>
    public const double Touch = Often - 4.0;

    public const double Usual = -23.0;

    /// <summary>For sounds that should draw the player's attention.</summary>
    public const double Feast = -19.0;

    /// <summary>For loops that run in the background.</summary>
    public const double Ground = -29.0;

    public static Effect[] All => [.. Taps.All, .. Rewards.All, .. Interface.All, .. Bosses.All, .. Passing.All, .. Nitro.All, .. Weather.All, .. Engines.All, .. Cards.All, .. Cars.All, .. Goals.All, .. Company.All, .. Skills.All, .. TitleTune.All];
}
