/// <summary>The table of garage levels; there are none yet.</summary>
public sealed class GarageLevelsContainer
{
    private static GarageLevelsContainer? instance;

    public static GarageLevelsContainer Instance => instance ??= new GarageLevelsContainer();

    public void Load()
    {
    }
}
