using System;
using System.Data.Common;
using System.Threading;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Runs pieces of work, each as one transaction, and again where another one was in the way.</summary>
/// <remarks>So work changes nothing but the database.</remarks>
public abstract class Database : IDisposable
{
    private const int MaxAttempts = 12;

    /// <summary>Hears of every statement before it runs.</summary>
    internal Func<Work, string, (string Name, object? Value)[], Task>? Watcher { get; set; }

    private readonly SemaphoreSlim preparing = new(1, 1);
    private bool isPrepared;

    public async Task<T> Run<T>(Func<Work, Task<T>> work)
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                await Prepare();
                return await Once(Watcher is { } watcher ? w => work(w.WatchedBy(watcher)) : work);
            }
            catch (DbException error) when (attempt < MaxAttempts && IsWorthAnother(error))
            {
                await Task.Delay(Random.Shared.Next(2, 10 * attempt));
            }
        }
    }

    public Task Run(Func<Work, Task> work) => Run(async w =>
    {
        await work(w);
        return true;
    });

    /// <summary>Fails if nothing can be read, or a newer version has changed the tables. A full disk may have room again, and is no failure.</summary>
    public async Task Begin()
    {
        try
        {
            await Run(Migrations.Check);
        }
        catch (DbException error) when (IsOfFullDisk(error))
        {
        }
    }

    /// <summary>Fails if no save could be stored now.</summary>
    public Task Check() => Run(async work =>
    {
        await Migrations.Check(work);
        await FindRoom(work);
    });

    public virtual void Dispose()
    {
        preparing.Dispose();
        GC.SuppressFinalize(this);
    }

    protected abstract Task<T> Once<T>(Func<Work, Task<T>> work);

    /// <summary>Fails if the disk is full. To write into a table shows nothing: there may be room left in that one alone.</summary>
    protected abstract Task FindRoom(Work work);

    protected abstract bool IsOfFullDisk(DbException error);

    /// <summary>True for an error that another attempt may not meet: a deadlock, say, or a row that two made at once.</summary>
    protected abstract bool IsWorthAnother(DbException error);

    /// <summary>Makes the next work bring the tables up to date first.</summary>
    protected void Forget() => isPrepared = false;

    private async Task Prepare()
    {
        if (Volatile.Read(ref isPrepared))
            return;
        await preparing.WaitAsync();
        try
        {
            if (!isPrepared && !await Once(Migrations.AreDone))
                await Once(Migrations.Run);
            isPrepared = true;
        }
        finally
        {
            preparing.Release();
        }
    }
}
