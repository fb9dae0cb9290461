using System.Collections.Generic;
using System.Reflection;
using Xunit;
using Xunit.Sdk;

namespace Backend.Tests;

/// <summary>The databases that a test runs on.</summary>
public enum Store
{
    Sqlite,
    Postgres,
}

/// <summary>Runs a theory on SQLite.</summary>
public sealed class OnSqliteAttribute : DataAttribute
{
    public override IEnumerable<object[]> GetData(MethodInfo testMethod) => [[Store.Sqlite]];
}

/// <summary>Runs a theory on PostgreSQL, or skips it if PostgreSQL isn't installed.</summary>
public sealed class OnPostgresAttribute : DataAttribute
{
    public override string? Skip
    {
        get => PostgresServer.IsInstalled ? null : "PostgreSQL isn't installed on this machine";
        set => base.Skip = value;
    }

    public override IEnumerable<object[]> GetData(MethodInfo testMethod) => [[Store.Postgres]];
}

/// <summary>Tests of the service share one database server, and take turns.</summary>
[CollectionDefinition(Name)]
public sealed class Databases : ICollectionFixture<PostgresServer>
{
    public const string Name = "databases";
}
