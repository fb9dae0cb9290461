using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json.Nodes;
using System.Threading;
using System.Threading.Tasks;
using Backend;
using Backend.Tests;
using Engine;

namespace Game.Tests;

/// <summary>A service that outlives the game: several computers use it one after the other. Its line can fail and be slow.</summary>
internal sealed class TestService : ILine
{
    public const string Secret = "abcdefghijklmnopqrstuvwx";

    private readonly List<TaskCompletionSource> late = [];
    private readonly bool isEmbedded;
    private Database database = null!;
    private Service service = null!;

    /// <param name="isEmbedded">False for a server for many players, which checks its callers more strictly.</param>
    public TestService(bool isEmbedded = true)
    {
        this.isEmbedded = isEmbedded;
        SetUpAnew();
    }

    /// <summary>Names of requests and scripts that never reach the service.</summary>
    public HashSet<string> Lost { get; } = [];

    /// <summary>
    /// Names of requests and scripts that the service carries out, but whose answers get lost. If they are slow, too, that is known only at
    /// <see cref="Release"/>.
    /// </summary>
    public HashSet<string> Unheard { get; } = [];

    /// <summary>How many more requests get through before the network is down.</summary>
    public int Left { get; set; } = int.MaxValue;

    /// <summary>Names of requests and scripts whose answers wait for <see cref="Release"/>.</summary>
    public HashSet<string> Slow { get; } = [];

    /// <summary>How far the service's clock is ahead of the computers'.</summary>
    public TimeSpan ClockAhead { get; set; }

    /// <summary>The names of all requests and scripts that the game has sent, in their order.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>Replaces the service with an empty one, without accounts and saves.</summary>
    public void SetUpAnew()
    {
        database = new SqliteDatabase(null);
        service = new Service(new ServiceSettings { Database = database, Files = static name => GuildNumbers.PutInto(name, Assets.Text(name)), Secret = Secret, Clock = new TestClock(this), IsEmbedded = isEmbedded });
    }

    public void Release()
    {
        // Without a synchronization context, the waiting code goes on at once, in this thread.
        SynchronizationContext.SetSynchronizationContext(null);
        Slow.Clear();
        foreach (TaskCompletionSource answer in late)
            answer.SetResult();
        late.Clear();
    }

    public async Task<byte[]> Answer(string request, string? session, ReadOnlyMemory<byte> body)
    {
        string name = request == "script" ? JsonNode.Parse(body.Span)!["name"]!.GetValue<string>() : request;
        Asked.Add(name);
        if (Lost.Contains(name) || Left-- <= 0)
            throw new IOException("The network is down");
        byte[] answer = await service.Answer(request, session, body);
        if (Slow.Contains(name))
        {
            var released = new TaskCompletionSource();
            late.Add(released);
            await released.Task.ConfigureAwait(false);
        }
        if (Unheard.Contains(name))
            throw new IOException("The network went down");
        return answer;
    }

    /// <summary>An entry of an account's saved game in the cloud; null if there is no entry of this name.</summary>
    public string? Saved(string player, string name) => (string?)Query(work => Saves.Read(work, player))[name];

    public T Query<T>(Func<Work, Task<T>> query) => database.Run(query).GetAwaiter().GetResult();

    private sealed class TestClock(TestService service) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(DateTime.SpecifyKind(Clock.UtcNow, DateTimeKind.Utc) + service.ClockAhead);
    }
}

/// <summary>A computer with its own saved state. Switching one on ends the game that ran before.</summary>
internal sealed class Computer(TestService service, SettingsStore? drive = null)
{
    private readonly SettingsStore disk = drive ?? new SettingsStore();
    private DateTime switchedOff = new(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Begins the game and logs in.</summary>
    public void SwitchOn(bool logsIn = true)
    {
        DateTime now = Clock.UtcNow > switchedOff ? Clock.UtcNow : switchedOff;
        Headless.Start(typeof(GameController).Assembly, now);
        Log.Echo = false;
        Settings.Store = disk;
        BackendClient.Line = service;
        BackendSecret.Value = TestService.Secret;
        PlayerPrefsController.Init();
        if (logsIn)
            PlayfabManager.Instance.LogIn();
        Headless.Run(1.0);
    }

    public void SwitchOff()
    {
        Loop.Quit();
        switchedOff = Clock.UtcNow;
    }
}
