using System;
using System.Globalization;

namespace Backend;

/// <summary>Says when players can join a tournament, and when it ends.</summary>
internal sealed class Schedule(double hurry)
{
    /// <summary>The name of each player's first tournament, which can be joined at any time and lasts a day.</summary>
    public const string First = "first";

    public const double FirstHours = 24.0;

    /// <summary>The type of a tournament is an index in this list. World and regional tournaments take turns without a pause.</summary>
    private static readonly Kind[] kinds =
    [
        new("world", Scale.Stage, Every: 96, Offset: 0, Join: 24, Run: 24),
        new("regional", Scale.Soft, Every: 96, Offset: 48, Join: 24, Run: 24),
        // Not every seven days, because players who only come at weekends would never meet it.
        new("premium", Scale.Card, Every: 144, Offset: 12, Join: 48, Run: 36),
    ];

    public static readonly long Start = new DateTimeOffset(2026, 1, 5, 12, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    private readonly double hour = 3_600_000.0 / hurry;

    public static double JoinHours(int type) => kinds[type].Join;

    public static double RunHours(int type) => kinds[type].Run;

    public long Milliseconds(double hours) => (long)(hours * hour);

    /// <summary>The latest tournament of a type that has opened.</summary>
    public Slot Latest(int type, long now) => Get(type, (long)Math.Floor((now - Start - (kinds[type].Offset * hour)) / (kinds[type].Every * hour)));

    public Slot After(Slot slot) => Get(slot.Type, Number(slot.Name)!.Value + 1);

    /// <summary>The tournament with this name; null for <see cref="First"/> and for invalid names.</summary>
    public Slot? Find(string name)
    {
        int type = Array.FindIndex(kinds, kind => name.StartsWith(kind.Word + "-", StringComparison.Ordinal));
        return type >= 0 && Number(name) is { } number && Get(type, number) is { } slot && slot.Name == name ? slot : null;
    }

    public Slot FirstOf(long joined) => new(0, First, Scale.Stage, joined, joined, joined + Milliseconds(FirstHours));

    private static long? Number(string name) =>
        long.TryParse(name.AsSpan(name.IndexOf('-') + 1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number) && Math.Abs(number) < 1_000_000_000 ? number : null;

    private Slot Get(int type, long number)
    {
        Kind kind = kinds[type];
        long opens = Start + Milliseconds(kind.Offset + ((double)kind.Every * number));
        string name = string.Create(CultureInfo.InvariantCulture, $"{kind.Word}-{number}");
        return new Slot(type, name, kind.Goal, opens, opens + Milliseconds(kind.Join), opens + Milliseconds(kind.Join + kind.Run));
    }

    /// <param name="Word">The first part of the names of its tournaments.</param>
    private sealed record Kind(string Word, string Goal, int Every, int Offset, int Join, int Run);
}
