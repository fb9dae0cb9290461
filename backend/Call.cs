using System;
using System.Collections.Generic;

namespace Backend;

/// <summary>What a script gets: the caller's session, the parameters and the transaction.</summary>
internal sealed class Call(Work work, Session session, long now, Parameters parameters)
{
    public Work Work => work;

    /// <summary>The caller's id.</summary>
    public string Player => session.Player;

    /// <summary>The hash of the caller's session.</summary>
    public string Session => session.Hash;

    public string Device => session.Device;

    public string Model => session.Model;

    /// <summary>Milliseconds since 1970.</summary>
    public long Now => now;

    public Parameters Parameters => parameters;

    public string Text(string name, int longest) => parameters.Text(name, longest);

    public double Number(string name) => parameters.Number(name);

    public int Int(string name) => parameters.Int(name);

    public bool Flag(string name) => parameters.Flag(name);

    public List<string> Texts(string name, int most = 100, int longest = 100) => parameters.Texts(name, most, longest);

    public Dictionary<string, string> Map(string name, int most, int longest) => parameters.Map(name, most, longest);

    public DateTime Date => DateTimeOffset.FromUnixTimeMilliseconds(now).UtcDateTime;
}
