/// <summary>The names of the scenes that the game itself opens.</summary>
public static class SceneNames
{
    public const string Loader = "Loader";
    public const string Track = "Track_1_A";
    public const string Ingame = "IngameGUI";
}
