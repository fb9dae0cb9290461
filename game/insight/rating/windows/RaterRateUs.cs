using Engine;

/// <summary>The question itself.</summary>
public sealed class RaterRateUs : Component
{
    public RaterFlow flow = null!;

    /// <summary>The player would rather tell us something.</summary>
    public void SendClicked()
    {
        flow.HideWindow(flow.rateUs);
        flow.ShowWindow(flow.tellUs);
    }

    public void StarsClicked()
    {
        Events.Log("rater_5star");
        StandardRater.Instance.HighAction();
        RaterFlow.GiveGifts();
        flow.HideWindow(flow.rateUs);
        flow.ShowWindow(flow.weAppreciate);
    }
}
