using System;
using System.Data.Common;
using System.Threading.Tasks;
using Backend;
using Npgsql;

namespace Server;

/// <summary>A PostgreSQL database. Transactions run at the same time, so they lock rows that they will change.</summary>
public sealed class PostgresDatabase(string connection) : Database
{
    /// <summary>Defaults for the connection string. Three servers with 30 connections each stay below PostgreSQL's usual limit of 100.</summary>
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

    /// <summary>Throws if the disk is full. The sort needs more than the allowed memory, so PostgreSQL writes to the disk.</summary>
    protected override async Task FindRoom(Work work)
    {
        await work.Do("SET LOCAL work_mem = 64");
        await work.First("SELECT COUNT(*) AS rows FROM (SELECT REPEAT('x', 1000) || n AS filler FROM generate_series(1, 200) n ORDER BY filler) sorted");
    }

    protected override bool IsOfFullDisk(DbException error) => error is PostgresException { SqlState: PostgresErrorCodes.DiskFull };

    // Duplicates are worth another try, because two transactions may have added the same row or table at once.
    protected override bool IsWorthAnother(DbException error) => error is PostgresException
    {
        SqlState: PostgresErrorCodes.SerializationFailure or PostgresErrorCodes.DeadlockDetected or PostgresErrorCodes.UniqueViolation
            or PostgresErrorCodes.DuplicateTable or PostgresErrorCodes.DuplicateObject
            or PostgresErrorCodes.TooManyConnections or PostgresErrorCodes.CannotConnectNow,
    };
}
