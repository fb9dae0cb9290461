using System;
using System.Collections.Generic;
using System.Data.Common;
using System.Threading.Tasks;

namespace Backend;

/// <summary>One transaction, which runs statements and returns rows. Always pass values as parameters, never inside the SQL text.</summary>
public sealed class Work(DbConnection connection, DbTransaction transaction, bool hasRowLocks)
{
    private Func<Work, string, (string Name, object? Value)[], Task>? watcher;

    /// <summary>Append this to a SELECT to lock the table's found rows until the transaction ends. SQLite needs no locks.</summary>
    public string Lock(string table) => hasRowLocks ? " FOR UPDATE OF " + table : "";

    /// <summary>Until this transaction ends, no other can read or change the table. In SQLite only one transaction runs at a time anyway.</summary>
    public Task Hold(string table) => hasRowLocks ? Do($"LOCK TABLE {table} IN ACCESS EXCLUSIVE MODE") : Task.CompletedTask;

    /// <summary>Sets how PostgreSQL stores a table. SQLite has no such options.</summary>
    public Task LayOut(string table, string options) => hasRowLocks ? Do($"ALTER TABLE {table} SET ({options})") : Task.CompletedTask;

    /// <summary>Runs a statement and returns the number of rows that it has changed.</summary>
    public async Task<int> Do(string sql, params (string Name, object? Value)[] values)
    {
        await using DbCommand command = await Command(sql, values);
        return await command.ExecuteNonQueryAsync();
    }

    public async Task<List<Row>> Rows(string sql, params (string Name, object? Value)[] values)
    {
        await using DbCommand command = await Command(sql, values);
        await using DbDataReader reader = await command.ExecuteReaderAsync();
        string[] names = new string[reader.FieldCount];
        for (int i = 0; i < names.Length; i++)
            names[i] = reader.GetName(i);
        List<Row> rows = [];
        while (await reader.ReadAsync())
        {
            object[] cells = new object[names.Length];
            reader.GetValues(cells);
            rows.Add(new Row(names, cells));
        }
        return rows;
    }

    public async Task<Row?> First(string sql, params (string Name, object? Value)[] values)
    {
        List<Row> rows = await Rows(sql, values);
        return rows.Count == 0 ? null : rows[0];
    }

    internal Work WatchedBy(Func<Work, string, (string Name, object? Value)[], Task> whom) => new(connection, transaction, hasRowLocks) { watcher = whom };

    private async ValueTask<DbCommand> Command(string sql, (string Name, object? Value)[] values)
    {
        if (watcher != null)
            await watcher(new Work(connection, transaction, hasRowLocks), sql, values);
        DbCommand command = connection.CreateCommand();
        command.CommandText = sql;
        command.Transaction = transaction;
        foreach ((string name, object? value) in values)
        {
            DbParameter parameter = command.CreateParameter();
            parameter.ParameterName = name;
            parameter.Value = Storable(value);
            command.Parameters.Add(parameter);
        }
        return command;
    }

    private static object Storable(object? value) => value switch
    {
        null => DBNull.Value,
        bool truth => truth ? 1L : 0L,
        int number => (long)number,
        string text when text.Contains('\0') => throw new Refusal(Refusal.InvalidParameters, "A text holds a character that can't be stored"),
        double number when !double.IsFinite(number) => throw new Refusal(Refusal.InvalidParameters, "A number isn't finite"),
        _ => value,
    };
}
