using System;
using Quorvi.PlayFabPhotonPlugin;

/// <content>Experience that the race earns for the guild. It is saved up, and goes out when the guild's window opens.</content>
public sealed partial class GuildManager
{
    /// <summary>The most that one call carries; the rest waits for the next.</summary>
    private const int MostExpInCall = 100_000;

    private static readonly Saved<float> pendingExp = new("ExpToSend", 0f);

    private static Action<bool>? sendResult;
    private static bool isSending;

    public static float ExpToSend
    {
        get => pendingExp.Value;
        set => pendingExp.Value = value;
    }

    /// <summary>On its way to the service.</summary>
    public static int SendingExp { get; private set; }

    public static void AddGuildExp(float amount, BoolResult? result) => ExpToSend += amount;

    /// <summary>Sends what was saved up, then fetches the own guild. One call at a time: a second one only waits for the first.</summary>
    public static void SendExp(Action<bool>? result)
    {
        sendResult = result;
        if (isSending || PlayFabHelper.IsRefused((_, _) => Answer(ref sendResult, false)))
            return;
        isSending = true;
        SendingExp = (int)MathF.Min(ExpToSend, MostExpInCall);
        if (SendingExp <= 0)
        {
            FetchOwn();
            return;
        }
        ExpToSend -= SendingExp;
        PlayFabGuild.UpdateExp(SendingExp, AddGuildExpSuccess, AddGuildExpFail);
    }

    public static void AddGuildExpSuccess()
    {
        SendingExp = 0;
        FetchOwn();
    }

    public static void AddGuildExpFail(ErrorType errorType, string msg)
    {
        if (errorType == ErrorType.PlayerNotInGuild)
        {
            // It was for a guild that he is no longer in.
            SendingExp = 0;
            HearsExclusion(errorType);
            if (!PlayFabHelper.IsRefused(GoOn))
                PlayFabGuild.GetAllGuildData(data => { GetAllGuildDataSuccess(data); Finish(true); }, GoOn);
            return;
        }
        ExpToSend += SendingExp;
        SendingExp = 0;
        // The call limit refuses openings in quick succession: the guild can be shown all the same.
        if (errorType == ErrorType.RequestRateLimitExceeded && MyGuildData != null)
            FetchOwn();
        else
            Finish(false);

        static void GoOn(ErrorType kind, string msg)
        {
            GetAllGuildDataFail(kind, msg);
            Finish(true);
        }
    }

    public static void GetMyGuildDataSuccess(MyGuildData? data)
    {
        Take(data);
        Finish(true);
    }

    /// <summary>The window opens on what is at hand, and hears the rest as soon as the service may be asked again.</summary>
    public static void GetMyGuildDataFail(ErrorType errorType, string msg)
    {
        Finish(true);
        if (errorType == ErrorType.RequestRateLimitExceeded)
            LaterCalls.Add(OwnGuildScript, static () => Refresh(null));
    }

    /// <summary>Somebody may have logged out since the call before: this one must answer all the same.</summary>
    private static void FetchOwn()
    {
        if (!PlayFabHelper.IsRefused(GetMyGuildDataFail))
            PlayFabGuild.GetMyGuildData(GetMyGuildDataSuccess, GetMyGuildDataFail);
    }

    private static void Finish(bool success)
    {
        isSending = false;
        Answer(ref sendResult, success);
    }

    /// <summary>Tells whoever waits, once.</summary>
    private static void Answer<T>(ref Action<T>? slot, T value)
    {
        Action<T>? result = slot;
        slot = null;
        result?.Invoke(value);
    }
}
