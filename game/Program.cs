using Engine;

/// <summary>Starts the game.</summary>
internal static class Program
{
    private static int Main(string[] args) => Host.Run(AppInfo.Name, args, GameScenes.Open);
}
