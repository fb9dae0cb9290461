using System;
using System.Threading.Tasks;

/// <summary>The connection to the service behind accounts, saves, tournaments and guilds: inside this process, or over the network.</summary>
public interface ILine
{
    /// <summary>Sends JSON and returns the JSON of the answer. Throws only if there is no answer.</summary>
    Task<byte[]> Answer(string request, string? session, ReadOnlyMemory<byte> body);
}
