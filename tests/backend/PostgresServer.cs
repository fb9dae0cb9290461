using System;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading;

namespace Backend.Tests;

/// <summary>A PostgreSQL server for tests and benchmarks, in a temporary folder. It starts when the first database is created.</summary>
public sealed class PostgresServer : IDisposable
{
    private const string Account = "postgres";

    private static readonly string? programs = Find();

    private string? folder;
    private int databases;

    public static bool IsInstalled => programs != null;

    /// <summary>Whether a call waits until its data is on the disk, as on a real server.</summary>
    public bool IsDurable { get; init; }

    /// <summary>The id of the server's main process.</summary>
    public int ProcessId => int.Parse(File.ReadLines(Path.Combine(folder!, "data", "postmaster.pid")).First(), CultureInfo.InvariantCulture);

    /// <summary>Creates an empty database and returns its connection string.</summary>
    public string NewDatabase()
    {
        if (folder == null)
            Start();
        string name = "test" + Interlocked.Increment(ref databases);
        Run("createdb", "-h", folder!, "-U", Account, name);
        return $"Host={folder};Username={Account};Database={name}";
    }

    public void Dispose()
    {
        if (folder == null)
            return;
        Run("pg_ctl", "stop", "-D", Path.Combine(folder, "data"), "-m", "immediate");
        Directory.Delete(folder, recursive: true);
    }

    private static string? Find()
    {
        const string Debian = "/usr/lib/postgresql";
        string[] places = Directory.Exists(Debian) ? [.. Directory.GetDirectories(Debian).Select(version => Path.Combine(version, "bin"))] : [];
        return places.Concat((Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator))
            .FirstOrDefault(place => File.Exists(Path.Combine(place, "initdb")) && File.Exists(Path.Combine(place, "createdb")));
    }

    private void Start()
    {
        folder = Directory.CreateTempSubdirectory("pg-").FullName;
        // PostgreSQL refuses to run as root.
        if (Environment.IsPrivilegedProcess)
            Process.Start("chown", [Account, folder]).WaitForExit();
        string data = Path.Combine(folder, "data");
        Run("initdb", "-D", data, "-U", Account, "-A", "trust", "-E", "UTF8", "--locale=C", "--no-sync", "--no-instructions");
        Run("pg_ctl", "start", "-w", "-D", data, "-l", Path.Combine(folder, "log"), "-o", $"-k {folder} -c listen_addresses='' {(IsDurable ? "" : "-c fsync=off")}");
    }

    /// <summary>Doesn't redirect the output: a started server would keep the pipe open for as long as it runs.</summary>
    private static void Run(string program, params string[] arguments)
    {
        string path = Path.Combine(programs!, program);
        using Process process = Environment.IsPrivilegedProcess
            ? Process.Start("runuser", ["-u", Account, "--", path, .. arguments])
            : Process.Start(path, arguments);
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new InvalidOperationException($"{program} ended with {process.ExitCode}");
    }
}
