using Engine;

/// <summary>Offers the earnings of a long absence for a video; no video is ready yet.</summary>
public sealed class AdOffPopup : Component
{
    public void Show()
    {
    }
}
