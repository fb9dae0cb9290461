/*
 * Draws a fake ad over the whole screen and passes the click to the MockAdSetter that created it,
 * which fills in the public fields right after creation.
 */
using System.Drawing;
using Engine;

namespace Quorvi.Ads;

/// <summary>The window of a fake ad. Its buttons decide how the ad ends.</summary>
public sealed class MockAd : Component
{
    public string adId = "";
    public bool isRewarded;
    public MockAdSetter setter = null!;

    protected override void OnDevGui()
    {
        (float width, float height) = (Screen.UiSize.X, Screen.UiSize.Y);
        var all = new RectangleF(0f, 0f, width, height);
        if (!isRewarded)
        {
            // One button covers the screen. AdClosed ignores the result of an interstitial.
            if (DevGui.Button(all, "This is an interstitial\nAd unit: " + adId))
                Answer(true);
            return;
        }
        DevGui.Box(all, "\n\n\n\n\n\n\n\n\n\n\n\nThis is a rewarded vid\nAd unit: " + adId);
        // On a screen of 1000 by 500, both buttons are 500 by 100, side by side along the top.
        if (DevGui.Button(new RectangleF(0f, 0f, width / 2f, height / 5f), "Success"))
            Answer(true);
        else if (DevGui.Button(new RectangleF(width / 2f, 0f, width / 2f, height / 5f), "Failure"))
            Answer(false);
    }

    private void Answer(bool result)
    {
        Object.Destroy();
        setter.AdClosed(adId, result);
    }
}
