using Engine;

/// <summary>The menu of online tournaments; there is none yet.</summary>
public sealed class OnlineTournaments : Component
{
    public static OnlineTournaments? instance => null;

    public static bool isActive => false;

    public void Show()
    {
    }

    public void Close()
    {
    }
}
