using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>What happens when another device takes the account over, or the service refuses a call's signature.</summary>
public sealed partial class PlayfabManager
{
    private static int invalidTokenCount;

    /// <summary>Whether the player may be told that he plays on another device: once, unless he takes over.</summary>
    public bool CanShowSessionTicketPopup { get; set; } = true;

    /// <summary>This device acts for the account again. What another one has saved meanwhile is looked at before anything is uploaded.</summary>
    public void TakeOver()
    {
        CanShowSessionTicketPopup = true;
        // A move to another account brings nothing of this one along.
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
        // It is about a copy that the other device goes on from.
        question?.Stop();
        // The refusal may have been on its way for so long that he is back already, and a sign-in takes over unasked: nobody else would compare then.
        // A login does, and may look into another account on its way.
        nextComparison = CallLater(TakeOver, new WaitUntil(() => !PlayFabHelper.IsElsewhere && !isLoggingIn));
        if (CanShowSessionTicketPopup)
            Doorbell.Ring(Visitor.OtherDevice, static () => GUIController.instance.wrongSessionTicketPopup?.Show(), () => CanShowSessionTicketPopup && PlayFabHelper.IsElsewhere);
    }

    private void InvalidToken()
    {
        if (!PlayFabHelper.SendEnable)
            return;
        PlayFabHelper.SendEnable = false;
        Log.Warn("The service refuses this game's signature: their secrets differ, or the date here is wrong.");
        if (invalidTokenCount < titleData.maxInvalidToken)
            CallLater(EnableSend, new WaitForSeconds(titleData.invalidTokenWaitTime));
        invalidTokenCount++;
    }
}
