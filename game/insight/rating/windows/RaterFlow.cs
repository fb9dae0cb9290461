using Engine;
using Quorvi.Localization;

/// <summary>Leads through the parts of <see cref="RaterWindow2"/>: the question, written feedback, the thanks.</summary>
public sealed class RaterFlow : Component
{
    public static readonly BigNumber Gift = new(100);

    public SceneObject rateUs = null!;
    public SceneObject tellUs = null!;
    public SceneObject weAppreciate = null!;
    public SceneObject closeButton = null!;
    public TMProLocalizedLabel title = null!;
    public TMProLocalizedLabel thanks = null!;

    public static RaterFlow? instance => World.One<RaterFlow>();

    /// <summary>Gives diamonds and tickets for a rating or feedback. After that, this account isn't asked again.</summary>
    public static void GiveGifts()
    {
        StandardRater.Instance.answered.Value = true;
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.PremiumAmount += Gift;
        wallet.CollectAmount += Gift;
    }

    public void Restart()
    {
        closeButton.Active = true;
        HideWindow(tellUs);
        HideWindow(weAppreciate);
        ShowWindow(rateUs);
    }

    /// <summary>Shows a part of the window. The thanks have no cross, only a button that closes the window.</summary>
    public void ShowWindow(SceneObject panel)
    {
        panel.Active = true;
        title.Refresh(panel == rateUs ? "rater_title" : panel == tellUs ? "rater_tell_title" : "rater_thanks_title");
        if (panel == weAppreciate)
            closeButton.Active = false;
    }

    public void HideWindow(SceneObject panel) => panel.Active = false;

    /// <summary>Shows the thanks, with the text that fits the answer.</summary>
    public void ChangeToThanksWindow(SceneObject answered, string textId)
    {
        thanks.Refresh(textId);
        HideWindow(answered);
        ShowWindow(weAppreciate);
    }

    /// <summary>The player has closed the window without an answer, which counts as "later".</summary>
    public void CloseRater()
    {
        Events.Log("rater_skip");
        StandardRater.Instance.NoAction();
    }
}
