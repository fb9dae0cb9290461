namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Session tickets. Only one device at a time can use an account: the one that registered its ticket last.</summary>
public static partial class PlayFabAuthentication
{
    /// <summary>Takes the account back from another device.</summary>
    public static void SetSessionTicket(EmptyResult? OnSuccess, Error? OnFail)
    {
        // The player has pressed a button, perhaps for the fifth time, because the other device takes the account again and again.
        PlayFabHelper.Forgive(TicketScript);
        CallWithTicket(TicketScript, OnSuccess, OnFail);
    }

    /// <summary>Asks whether this device is still the one that uses the account.</summary>
    public static void CheckSessionTicket(EmptyResult? OnSuccess, Error? OnFail) => CallWithTicket("CheckSessionTicket", OnSuccess, OnFail);

    private static void CallWithTicket(string script, EmptyResult? OnSuccess, Error? OnFail)
    {
        Log(script);
        if (PlayFabHelper.IsRefused(OnFail))
            return;
        ExecuteCloudScript(
            script,
            [],
            (_, _) => OnSuccess?.Invoke(),
            (kind, msg, _) =>
            {
                Log($"{script}Fail - {Reason(kind, msg)}");
                OnFail?.Invoke(kind, msg);
            },
            null);
    }
}
