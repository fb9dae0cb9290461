namespace Backend;

/// <summary>A tournament and its times, in milliseconds since 1970.</summary>
/// <param name="Closes">From then on, players can no longer join.</param>
internal sealed record Slot(int Type, string Name, string Goal, long Opens, long Closes, long Ends)
{
    /// <summary>The same tournament, earlier or later.</summary>
    public Slot EndingAt(long ends) => this with { Opens = Opens + ends - Ends, Closes = Closes + ends - Ends, Ends = ends };
}
