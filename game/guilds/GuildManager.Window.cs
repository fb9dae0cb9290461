using System;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <content>Opens the guild's window.</content>
public sealed partial class GuildManager
{
    private const float Patience = 10f;

    private static Action<bool>? openResult;
    private static Routine? timeout;

    /// <summary>Whether the guild's window shows its shop when it opens the next time.</summary>
    public static bool forceOpenShop { get; set; }

    /// <summary>Fetches the player's guild and shows it. If the answer is late, the window shows the old data.</summary>
    public static void OpenGuildWindow(Action<bool>? result)
    {
        if (WrongSessionTicketPopup.AskIfElsewhere())
        {
            forceOpenShop = false;
            result?.Invoke(false);
            return;
        }
        openResult = result;
        GUIController gui = GUIController.instance;
        gui.ShowBlend();
        StopTimeout();
        // The limit ends with its race. The next race shows the answer, however late it is.
        timeout = gui.CallLater(GetMyGuildDataTimeout, new WaitForSeconds(Patience));
        SendExp(UpdateExpForWindow);
    }

    public static void UpdateExpForWindow(bool success)
    {
        GUIController gui = GUIController.instance;
        // After the timeout, the window or a notice is open already. If the race was loaded again, the player may have opened another window.
        bool isLate = timeout == null || (timeout.IsDone && !gui.IsBackQueueEmpty());
        StopTimeout();
        gui.HideBlend();
        if (!isLate && success)
            OpenWindow();
        else if (!isLate)
            OpenGuildFailPopup();
        forceOpenShop = false;
        Once.Take(ref openResult)?.Invoke(success);
    }

    /// <summary>Shows the player's guild or, if they have none, the window for joining one.</summary>
    public static void OpenWindow()
    {
        GUIController gui = GUIController.instance;
        if (!ConnectivityManager.Instance.IsInternetConnected() || PlayFabHelper.IsElsewhere || MyGuildData == null || guildSettings == null)
            OpenGuildFailPopup();
        else if (!MyGuildData.IsMember)
            gui.joinGuildPopup.Open();
        else
        {
            asksToJoin.Value = false;
            gui.mainGuildPopup.Show(forceOpenShop);
        }
        forceOpenShop = false;
    }

    /// <param name="onClose">Called when the player closes the notice.</param>
    public static void OpenGuildFailPopup(Action? onClose = null)
    {
        if (!WrongSessionTicketPopup.AskIfElsewhere())
            ShowNotice("gang_menu_open_fail", onClose: onClose);
    }

    private static void GetMyGuildDataTimeout()
    {
        timeout = null;
        GUIController.instance.HideBlend();
        OpenWindow();
    }

    private static void StopTimeout()
    {
        timeout?.Stop();
        timeout = null;
    }
}
