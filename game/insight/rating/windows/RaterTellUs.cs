using Engine;

/// <summary>The part of the window for written feedback. The game opens a mail, which the player has to send.</summary>
public sealed class RaterTellUs : Component
{
    public RaterFlow flow = null!;
    public TextField mailText = null!;
    public string mailAddress = "";
    public string mailSubject = "game_feedback";
    public string mailMessage = "";

    public void SendFeedback()
    {
        Events.Log("rater_feedback");
        mailAddress = StandardRater.Instance.RaterFeedbackMail ?? "";
        mailMessage = mailText.Text;
        SharePlugin.Share(mailAddress, mailSubject, mailMessage, null, true);
        StandardRater.Instance.LowAction();
        RaterFlow.GiveGifts();
        flow.ChangeToThanksWindow(flow.tellUs, "popup_thanks_text");
    }
}
