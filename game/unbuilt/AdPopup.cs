using Engine;

/// <summary>Offers a reward for a video; no video is ready yet.</summary>
public class AdPopup : Component
{
    public virtual void Show()
    {
    }
}
