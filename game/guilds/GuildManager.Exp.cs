using System;
using System.Security.Cryptography;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <content>Experience that the race earns for the guild. It is saved up, and goes out when the guild's window opens.</content>
public sealed partial class GuildManager
{
    /// <summary>The most that one call carries; the rest waits for the next.</summary>
    private const int MostExpInCall = 100_000;

    private static readonly Saved<float> pendingExp = new("ExpToSend", 0f);

    /// <summary>
    /// What is on its way, and the mark by which the service knows it again. Both are kept until it has answered: if its answer is lost or
    /// the game ends before, the same points leave once more and count once.
    /// </summary>
    private static readonly Saved<int> sentExp = new("guildExpSent", 0);
    private static readonly Saved<string> expMark = new("guildExpMark", "");

    private static Action<bool>? sendResult;
    private static bool isSending;

    /// <summary>Saved up, with what is on its way.</summary>
    public static float ExpToSend
    {
        get => pendingExp.Value;
        set => pendingExp.Value = value;
    }

    /// <summary>On its way to the service.</summary>
    public static int SendingExp => sentExp.Value;

    public static void AddGuildExp(float amount, BoolResult? result) => ExpToSend += amount;

    /// <summary>Sends what was saved up, then fetches the own guild. One call at a time: a second one only waits for the first.</summary>
    public static void SendExp(Action<bool>? result)
    {
        sendResult = result;
        if (isSending || PlayFabHelper.IsRefused((_, _) => Once.Take(ref sendResult)?.Invoke(false)))
            return;
        isSending = true;
        SendNext();
    }

    /// <summary>More may have been earned than the call carried.</summary>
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
            // The call limit refuses openings in quick succession: the guild can be shown all the same.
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

    /// <summary>The window opens on what is at hand, and hears the rest as soon as the service may be asked again.</summary>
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
        if (!PlayFabHelper.IsRefused(AddGuildExpFail))
            PlayFabGuild.UpdateExp(SendingExp, mark, () => IfStillThere(AddGuildExpSuccess), (kind, msg) => IfStillThere(() => AddGuildExpFail(kind, msg)));

        // Another saved game may have come in since, with points of its own.
        void IfStillThere(Action goOn)
        {
            if (expMark.Value == mark)
                goOn();
            else
                FetchOwn();
        }
    }

    /// <summary>The service has them, or they were for a guild that the player is no longer in.</summary>
    private static void ForgetSentExp()
    {
        ExpToSend = MathF.Max(0f, ExpToSend - SendingExp);
        sentExp.Value = 0;
    }

    /// <summary>Somebody may have logged out since the call before: this one must answer all the same.</summary>
    private static void FetchOwn()
    {
        if (guildSettings == null)
            FetchAll();
        else if (!PlayFabHelper.IsRefused(GetMyGuildDataFail))
            PlayFabGuild.GetMyGuildData(GetMyGuildDataSuccess, GetMyGuildDataFail);
    }

    /// <summary>The rules, too: without them nothing in the window has a price.</summary>
    private static void FetchAll()
    {
        if (!PlayFabHelper.IsRefused(GoOn))
            PlayFabGuild.GetAllGuildData(data => { GetAllGuildDataSuccess(data); Finish(true); }, GoOn);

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
