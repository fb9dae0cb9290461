using Engine;

/// <summary>The part of the window that asks for a rating.</summary>
public sealed class RaterRateUs : Component
{
    public RaterFlow flow = null!;

    /// <summary>Asks for written feedback. If no mail address is configured, the window thanks the player at once.</summary>
    public void SendClicked()
    {
        if (StandardRater.Instance.RaterFeedbackMail is { Length: > 0 })
        {
            flow.HideWindow(flow.rateUs);
            flow.ShowWindow(flow.tellUs);
            return;
        }
        StandardRater.Instance.LowAction();
        RaterFlow.GiveGifts();
        flow.ChangeToThanksWindow(flow.rateUs, "popup_thanks_text");
    }

    public void StarsClicked()
    {
        Events.Log("rater_5star");
        StandardRater.Instance.HighAction();
        RaterFlow.GiveGifts();
        flow.ChangeToThanksWindow(flow.rateUs, "rater_thanks_text");
    }
}
