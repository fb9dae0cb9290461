using System;
using System.Threading.Tasks;

/// <summary>The way to the service behind accounts, saves, tournaments and guilds: inside this process, or over the network.</summary>
public interface ILine
{
    /// <summary>Sends JSON and gives the JSON that comes back. Fails only where nobody answers.</summary>
    Task<byte[]> Answer(string request, string? session, ReadOnlyMemory<byte> body);
}
