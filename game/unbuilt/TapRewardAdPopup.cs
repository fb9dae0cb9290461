using Engine;

/// <summary>Offers a roadside bonus for a video; no video is ready yet.</summary>
public sealed class TapRewardAdPopup : Component
{
    public void Show()
    {
    }
}
