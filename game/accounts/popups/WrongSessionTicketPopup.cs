using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Tells the player that another device now plays with this account, and offers to take over.</summary>
public sealed class WrongSessionTicketPopup : Popup
{
    public static WrongSessionTicketPopup Build(Transform parent)
    {
        var popup = Make<WrongSessionTicketPopup>(parent, "popup_otherDevice_title", 400f, 300f);
        popup.AddMessage("popup_otherDevice_text", "desktop");
        popup.AddButtons(
            ("OtherDeviceStay", "popup_otherDevice_stay", ButtonKind.Neutral, popup.Continue),
            ("OtherDeviceTake", "popup_otherDevice_take", ButtonKind.Main, popup.Restart));
        return popup;
    }

    /// <summary>Call this before something that needs the account. If another device has the account, opens this popup and returns true.</summary>
    public static bool AskIfElsewhere()
    {
        if (!PlayFabHelper.IsElsewhere || World.One<GUIController>()?.wrongSessionTicketPopup is not { } popup)
            return false;
        popup.Show();
        return true;
    }

    public void Show()
    {
        if (Open())
            PlayfabManager.Instance.CanShowSessionTicketPopup = false;
    }

    /// <summary>Takes the account over, and plays on here.</summary>
    public void Restart()
    {
        if (Leave())
            PlayFabAuthentication.SetSessionTicket(PlayfabManager.Instance.TakeOver, SetSessionTicketFail);
    }

    /// <summary>Plays on without the cloud. The saved games are compared once this device has the account again.</summary>
    public void Continue() => Leave();

    public override void Close() => Continue();

    private void SetSessionTicketFail(ErrorType kind, string message)
    {
        if (Life.Alive(this))
            GUIController.instance.failPopup.Tell("login_toCloudScript_fail", Show);
    }
}
