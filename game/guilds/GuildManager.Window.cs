using System;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <content>The way into the guild's window.</content>
public sealed partial class GuildManager
{
    private const float Patience = 10f;

    private static Action<bool>? openResult;
    private static Routine? timeout;

    /// <summary>The guild's window opens with its shop next time.</summary>
    public static bool forceOpenShop { get; set; }

    /// <summary>Fetches the own guild and shows it; after ten seconds, what is at hand.</summary>
    public static void OpenGuildWindow(Action<bool>? result)
    {
        if (WrongSessionTicketPopup.AskIfElsewhere())
        {
            result?.Invoke(false);
            return;
        }
        openResult = result;
        GUIController.instance.ShowBlend();
        StopTimeout();
        timeout = Instance.CallLater(GetMyGuildDataTimeout, new WaitForSeconds(Patience));
        SendExp(UpdateExpForWindow);
    }

    public static void UpdateExpForWindow(bool success)
    {
        // Who has waited too long sees the window already: the late answer only brings it up to date.
        bool isLate = timeout == null;
        StopTimeout();
        GUIController.instance.HideBlend();
        if (!isLate && success)
            OpenWindow();
        else if (!isLate)
            OpenGuildFailPopup();
        Once.Take(ref openResult)?.Invoke(success);
    }

    /// <summary>Shows the own guild, or the way to one.</summary>
    public static void OpenWindow()
    {
        GUIController gui = GUIController.instance;
        if (!ConnectivityManager.Instance.IsInternetConnected() || PlayFabHelper.IsElsewhere || MyGuildData == null || guildSettings == null)
            OpenGuildFailPopup();
        else if (!MyGuildData.IsMember)
            gui.joinGuildPopup.Open();
        else
            gui.mainGuildPopup.Show(forceOpenShop);
        forceOpenShop = false;
    }

    /// <param name="onClose">Follows when the player has read it.</param>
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
