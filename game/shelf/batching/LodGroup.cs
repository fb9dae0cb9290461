using Engine;

/// <summary>An object with several looks, from near to far. <see cref="ForceLevel"/> shows one of them and hides the others.</summary>
public sealed class LodGroup : Component
{
    public SceneObject[] levels = [];

    /// <summary>The look that was asked for; -1 for the nearest.</summary>
    public int Forced { get; private set; } = -1;

    public void ForceLevel(int level)
    {
        Forced = level;
        for (int i = 0; i < levels.Length; i++)
            levels[i].Active = level < 0 ? i == 0 : i == level;
    }
}
