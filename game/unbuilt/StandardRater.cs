/// <summary>Asks the player for a rating; it never does yet.</summary>
public sealed class StandardRater
{
    private static StandardRater? instance;

    /// <summary>Stages won since the question was last asked.</summary>
    public int winStages = 1;

    public static StandardRater Instance => instance ??= new StandardRater();

    public void Init()
    {
    }

    /// <summary>Asks if this trigger may; tells whether it did.</summary>
    public bool Show(string trigger) => false;
}
