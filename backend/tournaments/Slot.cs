namespace Backend;

/// <summary>A tournament and its times, in milliseconds since 1970.</summary>
/// <param name="Closes">From then on, players can no longer join.</param>
internal sealed record Slot(int Type, string Name, string Goal, long Opens, long Closes, long Ends);
