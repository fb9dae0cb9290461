using System;
using System.Data.Common;
using System.Globalization;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>A database in a file or in memory. Transactions run one after the other, because SQLite allows a single writer.</summary>
public sealed class SqliteDatabase : Database
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;
    private const int Full = 13;

    /// <summary>Reading can fail with this error on a full disk, because SQLite must create a small file first.</summary>
    private const int NoRoomToRead = 4874;

    private const string Log = "-wal";

    /// <summary>The largest amount of data that one call can bring, in bytes.</summary>
    private const int RoomOfCall = 128 * 1024;

    private readonly SemaphoreSlim turn = new(1, 1);
    private readonly string? path;
    private readonly bool isDurable;
    private readonly Action<string>? log;
    private SqliteConnection? connection;
    private bool isDamaged;

    /// <param name="path">The file; null for a database in memory.</param>
    /// <param name="isDurable">
    /// Whether the data exist nowhere else, as on a server. Then each change is on the disk before the call is answered, and a damaged file stops
    /// the service instead of being replaced.
    /// </param>
    public SqliteDatabase(string? path, bool isDurable = false, Action<string>? log = null)
    {
        this.path = path;
        this.isDurable = isDurable;
        this.log = log;
    }

    public override void Dispose()
    {
        connection?.Dispose();
        turn.Dispose();
        base.Dispose();
    }

    protected override bool IsWorthAnother(DbException error) =>
        error is SqliteException { SqliteErrorCode: 5 or 6 } || (IsDamage(error) && !isDurable);

    protected override bool IsOfFullDisk(DbException error) => error is SqliteException { SqliteErrorCode: Full } or SqliteException { SqliteExtendedErrorCode: NoRoomToRead };

    private static bool IsDamage(DbException error) => error is SqliteException { SqliteErrorCode: Corrupt or NotADatabase };

    protected override async Task<T> Once<T>(Func<Work, Task<T>> work)
    {
        await turn.WaitAsync();
        try
        {
            if (isDamaged)
                throw new InvalidDataException($"The database {path} is damaged: put a backup in its place and start anew");
            connection ??= Open();
            using SqliteTransaction transaction = connection.BeginTransaction();
            T result = await work(new Work(connection, transaction, hasRowLocks: false));
            transaction.Commit();
            return result;
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            isDamaged = isDurable;
            if (!isDurable)
                SetAside();
            throw;
        }
        finally
        {
            turn.Release();
        }
    }

    protected override async Task FindRoom(Work work)
    {
        if (path == null)
            return;
        await using FileStream room = new(path + "-room", FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
        await room.WriteAsync(new byte[RoomOfCall]);
    }

    private SqliteConnection Open()
    {
        if (path != null && !File.Exists(path))
            CreateForOwner(path);
        SqliteConnection opened = new(new SqliteConnectionStringBuilder { DataSource = path ?? ":memory:", Pooling = false }.ToString());
        try
        {
            opened.Open();
            using SqliteCommand command = opened.CreateCommand();
            command.CommandText = $"PRAGMA journal_mode=WAL; PRAGMA synchronous={(isDurable ? "FULL" : "NORMAL")};";
            command.ExecuteNonQuery();
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    /// <summary>Creates the file so that only its owner can read it. SQLite gives the files beside it the same rights.</summary>
    private static void CreateForOwner(string path)
    {
        FileStreamOptions options = new() { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        new FileStream(path, options).Dispose();
    }

    /// <summary>Renames a damaged file, so that its data can still be rescued, and lets a new one begin.</summary>
    private void SetAside()
    {
        connection?.Dispose();
        connection = null;
        Forget();
        if (path == null)
            return;
        log?.Invoke("The service's database was damaged and is set aside");
        string kept = path + ".damaged";
        for (int i = 2; File.Exists(kept) || File.Exists(kept + Log); i++)
            kept = path + ".damaged" + i.ToString(CultureInfo.InvariantCulture);
        // Move the log first: a new file must never be used with the damaged file's log.
        if (File.Exists(path + Log))
            File.Move(path + Log, kept + Log);
        File.Delete(path + "-shm");
        File.Move(path, kept);
    }
}
