namespace Sounds;

/// <summary>The sounds of guild, chat, hints and errors.</summary>
internal static class Company
{
    public static Effect[] All =>
    [
        new("guild_time", Effect.Coin + 3, () => Wind(new Sound(1.1)).Glass(0.5, 0.08, "A5 D6", 0.3, 0.5).InRoom(0.16, 0.6)),
        new("chat", Effect.Coin - 1, () => new Sound(0.3).Wood(0, 0.06, "A4 E5", 0.4, 0.18).Ends()),
        new("hint", Effect.Coin - 1, () => new Sound(0.5).Wood(0, 0.09, "E5 F#5", 0.4, 0.3).InRoom(0.1, 0.4)),
        new("error", Effect.Coin + 3, () => new Sound(0.45).Wood(0, 0.14, "B3 B3", 0.6, 0.24).Ends()),
    ];

    /// <summary>Five clicks, like those of a clock that is wound up.</summary>
    private static Sound Wind(Sound sound)
    {
        for (int i = 0; i < 5; i++)
            sound.Click(i * 0.085, 1500 + (i * 110));
        return sound;
    }
}
