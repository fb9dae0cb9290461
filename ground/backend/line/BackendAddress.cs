using System;
using System.Collections.Generic;
using Engine;
using Quorvi.ProjectPluginParameters;

/// <summary>Which service the game talks to: its own or a server.</summary>
/// <remarks>The server's address is saved for later starts, also outside the settings, which may get damaged.</remarks>
public static class BackendAddress
{
    private const string Variable = "PASSING_LANE_SERVER";
    private const string Parameter = "backend_address";
    private const string Key = "BackendAddress";
    private const string None = "none";
    private const string KeptFile = "server";

    private static Uri? server;
    private static bool isRead;

    /// <summary>Null for the game's own service.</summary>
    public static Uri? Server
    {
        get
        {
            if (!isRead)
                server = Read();
            isRead = true;
            return server;
        }
    }

    /// <summary>A name that is different for each service.</summary>
    public static string Name => Server?.AbsoluteUri ?? None;

    public static ILine Open() => Server is { } address ? new WebLine(address) : new EmbeddedLine();

    private static Uri? Read()
    {
        string address = Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } text ? text : ParameterManager.LoadConfig()?.parameters.GetValueOrDefault(Parameter) ?? "";
        if (address.Length > 0 && address != None && Parse(address) == null)
        {
            Log.Error("The server's address must begin with https://, or lead to this machine. The game stays with the service it had.");
            address = "";
        }
        string kept = DataFolder.ReadText(KeptFile);
        if (address.Length == 0)
            address = Settings.GetString(Key, kept);
        if (address.Length == 0)
            return null;
        Settings.SetString(Key, address);
        if (address != kept)
            DataFolder.KeepText(KeptFile, address);
        return Parse(address);
    }

    private static Uri? Parse(string address) =>
        Uri.TryCreate(address.TrimEnd('/') + "/", UriKind.Absolute, out Uri? server) && WebLine.IsSafe(server) ? server : null;
}
