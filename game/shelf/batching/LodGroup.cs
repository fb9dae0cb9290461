using Engine;

/// <summary>An object with several looks, of which only one is shown; -1 leaves the choice to the distance.</summary>
public sealed class LodGroup : Component
{
    public SceneObject[] levels = [];

    /// <summary>The level that is shown whatever the distance.</summary>
    public int Forced { get; private set; } = -1;

    public void ForceLevel(int level)
    {
        Forced = level;
        for (int i = 0; i < levels.Length; i++)
            levels[i].Active = level < 0 ? i == 0 : i == level;
    }
}
