/// <summary>The scenes that the game itself opens, by the names that the engine knows them by.</summary>
public static class SceneNames
{
    public const string Loader = "Loader";
    public const string Track = "Track_1_A";
    public const string Ingame = "IngameGUI";
}
