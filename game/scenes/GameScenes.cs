using Engine;

/// <summary>Names all scenes of the game and opens the first.</summary>
internal static class GameScenes
{
    public static void Open(string? first)
    {
        DrawingTest.Register();
        Scenes.Load(first ?? DrawingTest.SceneName);
    }
}
