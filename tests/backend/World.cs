using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Server;

namespace Backend.Tests;

/// <summary>A service on a clock that only the test moves. Its database is empty, unless the test passes one with data.</summary>
internal sealed class World : IDisposable
{
    public const string Secret = "abcdefghijklmnopqrstuvwx";

    private static readonly string assets = Find();

    private readonly Database? database;

    public World(Store store, PostgresServer postgres, double hurry = 1.0, bool isEmbedded = false)
        : this(store == Store.Postgres ? new PostgresDatabase(postgres.NewDatabase()) : new SqliteDatabase(null), hurry, isEmbedded)
    {
    }

    public World(Database database, double hurry = 1.0, bool isEmbedded = false)
    {
        this.database = database;
        Settings = new ServiceSettings
        {
            Database = database,
            Files = name => GuildNumbers.PutInto(name, File.ReadAllText(Path.Combine(assets, name))),
            Secret = Secret,
            Clock = Clock,
            Hurry = hurry,
            IsEmbedded = isEmbedded,
            Log = Log.Add,
        };
        Service = new Service(Settings);
    }

    /// <summary>Another server for the same database.</summary>
    public World(World other)
    {
        Clock = other.Clock;
        Settings = other.Settings;
        Service = new Service(Settings);
    }

    public HandClock Clock { get; } = new();

    public List<string> Log { get; } = [];

    public ServiceSettings Settings { get; }

    public Service Service { get; }

    /// <summary>Signs in a new player. Each gets a custom id of their own, but all have the device id "device1".</summary>
    public async Task<Device> Join(string name = "")
    {
        Device device = new(this, "custom-" + Guid.NewGuid());
        await device.Login();
        if (name != "")
            await device.Data("rename", new JsonObject { ["name"] = name });
        return device;
    }

    public void Dispose() => database?.Dispose();

    private static string Find()
    {
        string? at = AppContext.BaseDirectory;
        while (at != null && !Directory.Exists(Path.Combine(at, "assets", "service")))
            at = Path.GetDirectoryName(at);
        return Path.Combine(at!, "assets");
    }
}

/// <summary>A clock that only moves when a test moves it.</summary>
internal sealed class HandClock : TimeProvider
{
    private DateTimeOffset now = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => now;

    public void Move(TimeSpan time) => now += time;

    public void Set(DateTimeOffset date) => now = date;
}
