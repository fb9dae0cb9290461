using System;
using System.Data.Common;
using System.Threading.Tasks;
using Backend;
using Npgsql;

namespace Server;

/// <summary>For more players than one file serves. Work runs side by side; what it reads and then writes it locks first.</summary>
public sealed class PostgresDatabase(string connection) : Database
{
    /// <summary>What a connection string doesn't say: a PostgreSQL as it comes takes 100 connections, and three servers may share it.</summary>
    private const string Usual = "Maximum Pool Size=30;Max Auto Prepare=100;";

    private readonly NpgsqlDataSource source = NpgsqlDataSource.Create(Usual + connection);

    public override void Dispose()
    {
        source.Dispose();
        base.Dispose();
    }

    protected override async Task<T> Once<T>(Func<Work, Task<T>> work)
    {
        await using NpgsqlConnection opened = await source.OpenConnectionAsync();
        await using NpgsqlTransaction transaction = await opened.BeginTransactionAsync();
        T result = await work(new Work(opened, transaction, hasRowLocks: true));
        await transaction.CommitAsync();
        return result;
    }

    /// <summary>Sorts more than fits into the memory that it may use: the rest goes to the disk, and leaves nothing there.</summary>
    protected override async Task FindRoom(Work work)
    {
        await work.Do("SET LOCAL work_mem = 64");
        await work.First("SELECT COUNT(*) AS rows FROM (SELECT REPEAT('x', 1000) || n AS filler FROM generate_series(1, 200) n ORDER BY filler) sorted");
    }

    protected override bool IsOfFullDisk(DbException error) => error is PostgresException { SqlState: PostgresErrorCodes.DiskFull };

    // Two that made the same table or row at once: the slower one finds it next time. And a server that takes no more connections, or none yet.
    protected override bool IsWorthAnother(DbException error) => error is PostgresException
    {
        SqlState: PostgresErrorCodes.SerializationFailure or PostgresErrorCodes.DeadlockDetected or PostgresErrorCodes.UniqueViolation
            or PostgresErrorCodes.DuplicateTable or PostgresErrorCodes.DuplicateObject
            or PostgresErrorCodes.TooManyConnections or PostgresErrorCodes.CannotConnectNow,
    };
}
