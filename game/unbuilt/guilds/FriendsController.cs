using Engine;

/// <summary>The friends and their places; there are none yet.</summary>
public sealed class FriendsController : Component
{
    public void Show()
    {
    }
}
