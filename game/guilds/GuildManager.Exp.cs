using System;
using System.Security.Cryptography;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <content>Experience that the race earns for the guild. It is collected, and sent when the guild's window opens.</content>
public sealed partial class GuildManager
{
    /// <summary>The most experience that one call sends. The rest waits for the next call.</summary>
    private const int MostExpInCall = 100_000;

    private static readonly Saved<float> pendingExp = new("ExpToSend", 0f);

    /// <summary>The experience that was sent, but not yet confirmed by the service.</summary>
    private static readonly Saved<int> sentExp = new("guildExpSent", 0);

    /// <summary>By this mark the service recognises experience that is sent again, and counts it only once.</summary>
    private static readonly Saved<string> expMark = new("guildExpMark", "");

    private static Action<bool>? sendResult;
    private static bool isSending;

    /// <summary>The collected experience, with the part that is being sent.</summary>
    public static float ExpToSend
    {
        get => pendingExp.Value;
        set => pendingExp.Value = value;
    }

    /// <summary>The part that is being sent to the service.</summary>
    public static int SendingExp => sentExp.Value;

    public static void AddGuildExp(float amount, BoolResult? result) => ExpToSend += amount;

    /// <summary>
    /// Sends the collected experience, then fetches the player's guild. If that is under way already, only the callback is replaced.
    /// </summary>
    public static void SendExp(Action<bool>? result)
    {
        sendResult = result;
        if (isSending || PlayFabHelper.IsRefused((_, _) => Once.Take(ref sendResult)?.Invoke(false)))
            return;
        isSending = true;
        SendNext();
    }

    /// <summary>Called when the service has counted the experience. Sends the rest or, if there is none, fetches the player's guild.</summary>
    public static void AddGuildExpSuccess()
    {
        ForgetSentExp();
        SendNext();
    }

    public static void AddGuildExpFail(ErrorType errorType, string msg)
    {
        if (errorType == ErrorType.PlayerNotInGuild)
        {
            HearsExclusion(errorType);
            FetchAll();
        }
        else if (errorType == ErrorType.RequestRateLimitExceeded && MyGuildData != null)
        {
            // The window was opened several times in a row, and the call limit refuses that. The guild can be shown anyway.
            FetchOwn();
        }
        else
        {
            Finish(false);
        }
    }

    public static void GetMyGuildDataSuccess(MyGuildData? data)
    {
        Take(data);
        Finish(true);
    }

    /// <summary>Opens the window with the old data. If the call came too soon, new data follow later.</summary>
    public static void GetMyGuildDataFail(ErrorType errorType, string msg)
    {
        Finish(true);
        if (errorType == ErrorType.RequestRateLimitExceeded)
            LaterCalls.Add(OwnGuildScript, static () => Refresh(null));
    }

    private static void SendNext()
    {
        if (SendingExp == 0 && ExpToSend >= 1f)
        {
            sentExp.Value = (int)MathF.Min(ExpToSend, MostExpInCall);
            expMark.Value = RandomNumberGenerator.GetHexString(16);
        }
        if (SendingExp > 0)
            Settings.Flush(SendMarked);
        else
            FetchOwn();
    }

    private static void SendMarked()
    {
        string mark = expMark.Value;
        int question = ++questions;
        if (!PlayFabHelper.IsRefused(AddGuildExpFail))
            PlayFabGuild.UpdateExp(SendingExp, mark, () => IfStillThere(AddGuildExpSuccess), (kind, msg) => IfStillThere(() => Fail(kind, msg)));

        void Fail(ErrorType kind, string msg)
        {
            // A late refusal may be older than the player's new guild. The experience was for the last one.
            if (kind == ErrorType.PlayerNotInGuild && question < newest)
                AddGuildExpSuccess();
            else
                AddGuildExpFail(kind, msg);
        }

        // The saved game may have been replaced since, by one that has its own experience to send.
        void IfStillThere(Action goOn)
        {
            if (expMark.Value == mark)
                goOn();
            else
                FetchOwn();
        }
    }

    /// <summary>Subtracts the experience that was sent: the service has it, or it was for a guild that the player has left.</summary>
    private static void ForgetSentExp()
    {
        ExpToSend = MathF.Max(0f, ExpToSend - SendingExp);
        sentExp.Value = 0;
    }

    /// <summary>Fetches the player's guild. If the connection or the login was lost meanwhile, the window still gets its answer.</summary>
    private static void FetchOwn()
    {
        if (guildSettings == null)
            FetchAll();
        else if (!PlayFabHelper.IsRefused(GetMyGuildDataFail))
            AskForOwn(GetMyGuildDataSuccess, GetMyGuildDataFail);
    }

    /// <summary>Fetches the player's guild and the rules. Without the rules nothing in the window has a price.</summary>
    private static void FetchAll()
    {
        if (!PlayFabHelper.IsRefused(GoOn))
            AskForAll(data => { GetAllGuildDataSuccess(data); Finish(true); }, GoOn);

        static void GoOn(ErrorType kind, string msg)
        {
            GetAllGuildDataFail(kind, msg);
            Finish(true);
        }
    }

    private static void Finish(bool success)
    {
        isSending = false;
        Once.Take(ref sendResult)?.Invoke(success);
    }
}
