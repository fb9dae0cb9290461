using System;
using System.Collections.Generic;

namespace Backend;

/// <summary>The invented members of a guild. Their progress and their actions are computed from the guild's name and age.</summary>
internal sealed class Drivers(ServiceSettings settings, Faces faces)
{
    private const int Fewest = 8;
    private const int Spread = 20;
    private const double LeastExp = 50.0;
    private const double MostTimesExp = 20.0;
    private const double Sleep = 0.9;
    private const int MostWeeks = 150;

    /// <summary>Limits the work for a service that runs faster than normal. At normal speed, drivers add guild time 34 times a week.</summary>
    private const int MostBoosts = 40;

    /// <summary>The stage at which guilds open to players. Some drivers join their guild with more.</summary>
    private const int FirstStage = 51;
    private const double MostAtStart = 60.0;

    /// <summary>The stages that the best drivers gain in a guild. Two thirds of them take <see cref="FastDays"/>.</summary>
    private const double MostGained = 288.0;
    private const double FastDays = 22.0;

    private const int Cars = 8;

    private readonly double hour = 3_600_000.0 / settings.Hurry;

    /// <summary>
    /// The guild time that a driver adds each time, in milliseconds. During guild time, players earn more guild points. Guild time always runs at
    /// normal speed, so drivers who add it more often add less.
    /// </summary>
    public long TimeAdded { get; } = (long)(30.0 * 60_000.0 / settings.Hurry);

    /// <summary>
    /// All drivers of a guild at the time <paramref name="now"/>. <see cref="Guilds.DriversOf"/> leaves out those for whom there is no room.
    /// </summary>
    public List<Driver> At(Guild guild, long now)
    {
        ulong seed = guild.Seed;
        int places = Places(seed);
        double week = 7.0 * 24.0 * hour;
        long weeks = WeeksOf(guild, now);
        long[] replaced = new long[places + 1];
        int[] numbers = new int[places + 1];
        int taken = 0;
        // Each week one place gets a new driver, unless it is still empty.
        for (long i = Math.Max(1, weeks - MostWeeks); i <= weeks; i++)
        {
            int place = 1 + Luck.Below(places, seed, 1000 + i);
            double date = guild.Founded + (i * week);
            if (Arrival(guild, place) >= date)
                continue;
            TakePlaces(date);
            replaced[place] = i;
            numbers[place] = faces.NextFree(place + (int)(i * Spread), numbers);
        }
        TakePlaces(now + 1.0);
        List<Driver> drivers = [];
        for (int place = 1; place <= taken; place++)
        {
            long since = replaced[place] == 0 ? Arrival(guild, place) : guild.Founded + (long)(replaced[place] * week);
            drivers.Add(new Driver(faces.Of(seed, numbers[place]), place, since));
        }
        return drivers;

        // Adds the first drivers of all places that are taken before a date.
        void TakePlaces(double date)
        {
            while (taken < places && Arrival(guild, taken + 1) < date)
            {
                taken++;
                numbers[taken] = faces.NextFree(taken, numbers);
            }
        }
    }

    /// <summary>How many drivers a guild has at the time <paramref name="now"/>.</summary>
    public int Count(Guild guild, long now)
    {
        int count = 0;
        while (count < Places(guild.Seed) && Arrival(guild, count + 1) <= now)
            count++;
        return count;
    }

    /// <summary>The drivers who were replaced between <paramref name="since"/> and <paramref name="now"/>, each with the date.</summary>
    public IEnumerable<(long At, Driver Driver)> Gone(Guild guild, long since, long now)
    {
        double week = 7.0 * 24.0 * hour;
        for (long i = Math.Max(1, (long)Math.Ceiling((since - guild.Founded) / week)); guild.Founded + (i * week) <= now; i++)
        {
            long at = guild.Founded + (long)(i * week);
            int place = 1 + Luck.Below(Places(guild.Seed), guild.Seed, 1000 + i);
            if (At(guild, at - 1).Find(driver => driver.Place == place) is { } driver)
                yield return (at, driver);
        }
    }

    /// <summary>All experience that drivers have ever earned for the guild. It doesn't fall when one of them leaves.</summary>
    public long Exp(Guild guild, long now)
    {
        long exp = 0;
        for (int place = 1; place <= Places(guild.Seed); place++)
            exp += Earned(guild, place, now);
        return exp;
    }

    public long Exp(Guild guild, Driver driver, long since, long now) => Earned(guild, driver.Place, now) - Earned(guild, driver.Place, Math.Min(now, Math.Max(since, driver.Since)));

    /// <summary>
    /// The moments at which drivers add guild time, 1 to 9 hours apart. That is a tenth of the time, whatever the guild's size, so the boost still
    /// depends on the players. With each moment come the driver and all drivers who were in the guild.
    /// </summary>
    public IEnumerable<(long At, Driver Driver, List<Driver> All)> Boosts(Guild guild, long after, long until)
    {
        const double Every = 5.0;
        const double Off = 2.0;
        long last = (long)Math.Ceiling((until - guild.Founded) / hour / Every) + 1;
        long first = Math.Max(1, Math.Max(last - MostBoosts, (long)Math.Floor((after - guild.Founded) / hour / Every) - 1));
        List<Driver> all = [];
        long week = -1;
        for (long i = first; i <= last; i++)
        {
            long at = guild.Founded + (long)(hour * ((i * Every) + (Off * ((2.0 * Luck.Of(guild.Seed, 5000 + i)) - 1.0))));
            if (at <= after || at > until)
                continue;
            // Computing all drivers takes long, so do it only when they have changed.
            if (WeeksOf(guild, at) != week || Count(guild, at) != all.Count)
                (week, all) = (WeeksOf(guild, at), At(guild, at));
            if (all.Count > 0)
                yield return (at, all[Luck.Below(all.Count, guild.Seed, 9000 + i)], all);
        }
    }

    /// <summary>
    /// A driver's best stage and car. The stage rises with time as that of a player does: fast at first, and faster for drivers who play more.
    /// </summary>
    public (int Stage, int Car) Progress(Guild guild, Driver driver, long now)
    {
        ulong own = Luck.Mix(guild.Seed, driver.Place);
        double days = Math.Max(0.0, (now - driver.Since) / hour / 24.0);
        double gained = MostGained * (1.0 + Luck.Of(own, 1)) / 2.0 * (1.0 - Math.Exp(-days / FastDays));
        int stage = FirstStage + (int)((Luck.Of(own, 3) * MostAtStart) + gained);
        return (stage, (int)(Luck.Of(own, 4) * Math.Min(Cars, stage / 14.0)));
    }

    private static int Places(ulong seed) => Fewest + Luck.Below(Spread, seed, 0);

    /// <summary>How many drivers were replaced, or would have been if their places had been taken: one a week.</summary>
    private long WeeksOf(Guild guild, long now) => (long)Math.Floor((now - guild.Founded) / (7.0 * 24.0 * hour));

    private long Arrival(Guild guild, int place) => guild.Founded + (long)(place * place * 2.0 * hour);

    private long Earned(Guild guild, int place, long now)
    {
        double days = (now - Arrival(guild, place)) / hour / 24.0;
        if (days <= 0.0)
            return 0;
        ulong own = Luck.Mix(guild.Seed, place);
        double phase = 2.0 * Math.PI * Luck.Of(own, 2);
        double awake = days - (Sleep / (2.0 * Math.PI) * (Math.Sin((2.0 * Math.PI * days) + phase) - Math.Sin(phase)));
        return (long)(LeastExp * Math.Pow(MostTimesExp, Math.Pow(Luck.Of(own, 1), 2.0)) * awake);
    }
}

/// <param name="Place">The number of the driver's place in the guild, from 1 on.</param>
/// <param name="Since">When the driver joined.</param>
internal sealed record Driver(Face Face, int Place, long Since);
