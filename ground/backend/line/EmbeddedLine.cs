using System;
using System.Collections.Concurrent;
using System.IO;
using System.Threading.Tasks;
using Backend;
using Engine;

/// <summary>The service inside the game, for its one player.</summary>
/// <remarks>While time is stepped by hand, the service answers at once and stores nothing, so that the same input gives the same result.</remarks>
public sealed class EmbeddedLine : ILine
{
    private const string File = "service.db";

    private readonly BlockingCollection<Action>? waiting;
    private readonly Lazy<Service> service;

    public EmbeddedLine()
    {
        string? path = DataFolder.Path is { } folder && !DataFolder.IsClosed && !Clock.IsByHand ? Path.Combine(folder, File) : null;
        string secret = BackendSecret.Value;
        service = new Lazy<Service>(() => Open(path, secret));
        if (Clock.IsByHand)
            return;
        waiting = [];
        Workers.RunAlone("Service", () =>
        {
            foreach (Action work in waiting.GetConsumingEnumerable())
                work();
        });
    }

    public Task<byte[]> Answer(string request, string? session, ReadOnlyMemory<byte> body)
    {
        if (waiting == null)
            return service.Value.Answer(request, session, body);
        var answer = new TaskCompletionSource<byte[]>(TaskCreationOptions.RunContinuationsAsynchronously);
        waiting.Add(() =>
        {
            try
            {
                // Blocking is safe here, because only the service uses this thread.
                answer.SetResult(service.Value.Answer(request, session, body).GetAwaiter().GetResult());
            }
            catch (Exception e)
            {
                answer.SetException(e);
            }
        });
        return answer.Task;
    }

    private static Service Open(string? path, string secret) => new(new ServiceSettings
    {
        Database = new SqliteDatabase(path, log: Log.Warn),
        Files = Assets.Text,
        Secret = secret,
        Clock = new GameClock(),
        Hurry = ServiceSettings.ReadHurry(Environment.GetEnvironmentVariable(ServiceSettings.HurryName)) ?? 1.0,
        IsEmbedded = true,
        Log = static line => Log.Info("[Service] " + line),
    });

    /// <summary>Gives the game's clock to the service.</summary>
    private sealed class GameClock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(DateTime.SpecifyKind(Clock.UtcNow, DateTimeKind.Utc));
    }
}
