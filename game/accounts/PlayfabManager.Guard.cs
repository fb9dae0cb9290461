using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>What happens when another device takes the account over, or the service refuses a call's signature.</summary>
public sealed partial class PlayfabManager
{
    private static int invalidTokenCount;

    /// <summary>Whether to tell the player that another device has taken the account over. Once per takeover is enough.</summary>
    public bool CanShowSessionTicketPopup { get; set; } = true;

    /// <summary>Call it when this device has the account again. Compares the saved games, because another device may have saved.</summary>
    public void TakeOver()
    {
        CanShowSessionTicketPopup = true;
        // The player is moving to another account, whose copy replaces the progress here: there is nothing to compare.
        if (IsMoving)
            return;
        CompareSaves();
        TournamentManager.TakeOver();
    }

    public void EnableSend()
    {
        PlayFabHelper.SendEnable = true;
        // A wrong date is the usual reason for a signature that doesn't fit.
        FetchTime();
    }

    private void WrongSessionTicket()
    {
        PlayerPrefsManager.HoldUntilCompared();
        nextComparison?.Stop();
        // Don't ask the player now which saved game to keep: the other device is changing one of them.
        question?.Stop();
        // Compare the saved games as soon as this device has the account again. A login compares them itself.
        nextComparison = CallLater(TakeOver, new WaitUntil(() => !PlayFabHelper.IsElsewhere && !isLoggingIn));
        if (CanShowSessionTicketPopup)
            Doorbell.Ring(Visitor.OtherDevice, static () => GUIController.instance.wrongSessionTicketPopup?.Show(), () => CanShowSessionTicketPopup && PlayFabHelper.IsElsewhere);
    }

    private void InvalidToken()
    {
        if (!PlayFabHelper.SendEnable)
            return;
        PlayFabHelper.SendEnable = false;
        // A line every half hour is enough: the log must keep its older lines.
        if (invalidTokenCount % 100 == 0)
            Log.Warn("The service refuses this game's signature: their secrets differ, or the date here is wrong.");
        // If this ends the first login, its settings haven't been read yet.
        ReadSettings();
        if (invalidTokenCount < titleData.maxInvalidToken)
            CallLater(EnableSend, new WaitForSeconds(titleData.invalidTokenWaitTime));
        invalidTokenCount++;
    }
}
