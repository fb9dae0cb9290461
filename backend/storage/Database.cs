using System;
using System.Data.Common;
using System.Threading;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Runs transactions. A transaction runs again after a conflict, so its code must change nothing but the database.</summary>
public abstract class Database : IDisposable
{
    private const int MaxAttempts = 12;

    /// <summary>For tests: called before every statement, except while the tables are brought up to date.</summary>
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

    /// <summary>Throws if the database can't be read or belongs to a newer version. A full disk is no error here.</summary>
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

    /// <summary>Throws if no save could be stored now.</summary>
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

    /// <summary>Throws if the disk is full. Writing to a table proves nothing, because the table's file may have free space.</summary>
    protected abstract Task FindRoom(Work work);

    protected abstract bool IsOfFullDisk(DbException error);

    /// <summary>Whether another attempt can succeed, for example after a deadlock, or after two transactions have added the same row.</summary>
    protected abstract bool IsWorthAnother(DbException error);

    /// <summary>Makes the next transaction bring the tables up to date first.</summary>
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
