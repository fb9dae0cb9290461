using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Npgsql;

namespace ServiceBenchmark;

/// <summary>Lets many players make the same call for a while, and prints what that cost.</summary>
/// <param name="postgres">The connection string of the database server; null for SQLite.</param>
/// <param name="process">The process id of the database server, to measure its processor time.</param>
internal sealed class Meter(string? postgres, int? process)
{
    /// <summary>A prime number, so that all players take turns. It is large, so that successive calls don't use neighbouring rows.</summary>
    private const long Step = 7_368_787;

    private long next;

    /// <summary>Lets the database finish the work that many new rows cause. Otherwise it would slow down the first measurement.</summary>
    public async Task Settle()
    {
        if (postgres != null)
            await Ask("VACUUM ANALYZE");
    }

    public async Task Run(string what, Func<int, Task<byte[]>> call, int players, int callers, TimeSpan time)
    {
        // The database writes more after a checkpoint, so every measurement starts with a checkpoint.
        if (postgres != null)
            await Ask("CHECKPOINT");
        await Spread(call, players, callers, time / 10);
        long log = await Log();
        double busy = Busy();
        long begun = Stopwatch.GetTimestamp();
        List<double> times = await Spread(call, players, callers, time);
        double passed = Stopwatch.GetElapsedTime(begun).TotalSeconds;
        busy = Busy() - busy;
        log = await Log() - log;
        times.Sort();
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"{what,-20}{times.Count / passed,9:0}{times[times.Count / 2],12:0.0}{times[(int)(times.Count * 0.99)],12:0.0}{busy * 1000.0 / times.Count,14:0.00}{log / 1024.0 / times.Count,14:0.0}"));
    }

    private async Task<List<double>> Spread(Func<int, Task<byte[]>> call, int players, int callers, TimeSpan time)
    {
        long begun = Stopwatch.GetTimestamp();
        List<double>[] all = await Task.WhenAll(Enumerable.Range(0, callers).Select(_ => Task.Run(async () =>
        {
            List<double> times = [];
            while (Stopwatch.GetElapsedTime(begun) < time)
            {
                int player = (int)(Interlocked.Increment(ref next) * Step % players);
                long start = Stopwatch.GetTimestamp();
                byte[] answer = await call(player);
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                string text = Encoding.UTF8.GetString(answer);
                if (text.Contains("\"error\"", StringComparison.Ordinal) || (text.Contains("ResultType", StringComparison.Ordinal) && !text.Contains("\"ResultType\":0", StringComparison.Ordinal)))
                    throw new InvalidOperationException("A call failed: " + text);
            }
            return times;
        })));
        return [.. all.SelectMany(times => times)];
    }

    /// <summary>Bytes written so far: to the server's write-ahead log or, with SQLite, by this whole process.</summary>
    private async Task<long> Log() => postgres != null ? Convert.ToInt64(await Ask("SELECT pg_current_wal_lsn() - '0/0'::pg_lsn"), CultureInfo.InvariantCulture)
        : OperatingSystem.IsLinux() ? long.Parse(File.ReadLines("/proc/self/io").First(line => line.StartsWith("wchar", StringComparison.Ordinal)).Split(' ')[1], CultureInfo.InvariantCulture)
        : 0;

    private async Task<object?> Ask(string sql)
    {
        await using NpgsqlConnection connection = new(postgres);
        await connection.OpenAsync();
        await using NpgsqlCommand command = new(sql, connection) { CommandTimeout = 600 };
        return await command.ExecuteScalarAsync();
    }

    /// <summary>The processor time of this process and of the database's, in seconds.</summary>
    private double Busy()
    {
        double seconds = Process.GetCurrentProcess().TotalProcessorTime.TotalSeconds;
        if (process == null || !OperatingSystem.IsLinux())
            return seconds;
        const double Ticks = 100.0;
        foreach (string folder in Directory.GetDirectories("/proc").Where(folder => char.IsAsciiDigit(folder[^1])))
        {
            try
            {
                string stat = File.ReadAllText(folder + "/stat");
                string[] fields = stat[(stat.LastIndexOf(')') + 2)..].Split(' ');
                bool isServer = folder == "/proc/" + process;
                if (isServer || int.Parse(fields[1], CultureInfo.InvariantCulture) == process)
                    seconds += fields.Skip(11).Take(isServer ? 4 : 2).Sum(field => long.Parse(field, CultureInfo.InvariantCulture)) / Ticks;
            }
            catch (IOException)
            {
                // The process of this folder has just ended.
            }
        }
        return seconds;
    }
}
