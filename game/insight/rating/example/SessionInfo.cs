namespace Quorvi.Rater.Example;

/// <summary>The values that the example's conditions look at.</summary>
public static class SessionInfo
{
    public static int Session { get; set; }

    public static int GameCounter { get; set; }

    public static int GameBalance { get; set; }

    public static int WonInARow { get; set; }
}
