using Engine;

/// <summary>The question itself.</summary>
public sealed class RaterRateUs : Component
{
    public RaterFlow flow = null!;

    /// <summary>The player would rather tell us something; a build without an address asks for no text that nobody gets.</summary>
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
