namespace Backend;

/// <summary>A tournament and its times, in milliseconds since 1970.</summary>
internal sealed record Slot(int Type, string Name, string Goal, long Opens, long Closes, long Ends);
