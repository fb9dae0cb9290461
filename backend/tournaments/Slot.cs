namespace Backend;

/// <summary>One tournament of the calendar. Times are milliseconds since 1970.</summary>
internal sealed record Slot(int Type, string Name, string Goal, long Opens, long Closes, long Ends);
