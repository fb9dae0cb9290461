/*
 * Measures SQLite and then PostgreSQL with the same kinds of calls and prints one table for each.
 * Each block makes a new database and passes it with a matching Meter to Measure, which lets a
 * Crowd fill it before any call is timed. The local functions read the arguments and the numbers
 * parsed at the top.
 */
using System;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Backend;
using Backend.Tests;
using Server;
using ServiceBenchmark;

// Measures what the service's calls cost with many players. Optional arguments, in this order: the only database to measure ("sqlite" or
// "postgres"), players, seconds for each kind of call, calls at the same time, the only kind of call to measure.
string which = args.ElementAtOrDefault(0) ?? "";
int players = Number(1, 100_000);
int seconds = Number(2, 15);
int callers = Number(3, 16);
string folder = Directory.CreateTempSubdirectory("benchmark-").FullName;
try
{
    if (which is "" or "sqlite")
    {
        using SqliteDatabase database = new(Path.Combine(folder, "service.db"), isDurable: true);
        // With both nulls, the meter sends no SQL of its own and counts only this process's
        // processor time.
        await Measure("SQLite", database, new Meter(null, null));
    }
    // If no server is installed, PostgreSQL is skipped without a message, even when it was asked
    // for by name.
    if (which is "" or "postgres" && PostgresServer.IsInstalled)
    {
        using PostgresServer server = new() { IsDurable = true };
        string place = server.NewDatabase();
        using PostgresDatabase database = new(place);
        await Measure("PostgreSQL", database, new Meter(place, server.ProcessId));
    }
}
finally
{
    Directory.Delete(folder, recursive: true);
}

int Number(int index, int usual) => args.Length > index ? int.Parse(args[index], CultureInfo.InvariantCulture) : usual;

async Task Measure(string name, Database database, Meter meter)
{
    Crowd crowd = new(database, players);
    await crowd.Fill();
    await meter.Settle();
    Console.WriteLine($"{name}, {players} players, {callers} callers");
    Console.WriteLine("                      calls/s   median ms     99 % ms   CPU ms/call   log KB/call");
    foreach ((string what, Func<int, Task<byte[]>> call) in new (string, Func<int, Task<byte[]>>)[]
    {
        ("saves", crowd.Save),
        ("friends", crowd.Friends),
        ("logins", crowd.Login),
        ("scores", crowd.Score),
        ("standings", i => crowd.Standings(i, Crowd.Cup)),
        ("the first cup's", i => crowd.Standings(i, "first")),
        ("guilds, first page", i => crowd.Guilds(i, 0)),
        ("guilds, a far page", i => crowd.Guilds(i, (players / 40) - 20)),
    })
    {
        // The name must match exactly and be one argument, as in "guilds, a far page". Run adds a
        // warm-up of a tenth, so 15 seconds take at least 16.5, and all eight kinds about 132 for
        // each database.
        if (args.Length <= 4 || args[4] == what)
            await meter.Run(what, call, players, callers, TimeSpan.FromSeconds(seconds));
    }
}
