/// <summary>A record of the remote configuration. Its text comes from outside and may hold anything.</summary>
public interface IRemoteRecord
{
    /// <summary>Whether the game can use it: nothing is missing, and no number makes the race impossible.</summary>
    bool IsSound();
}
