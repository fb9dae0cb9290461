using Engine;

/// <summary>The album of cards; there is none yet.</summary>
public sealed class CardAlbumController : Component
{
    public void Init()
    {
    }
}
