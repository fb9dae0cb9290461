using System;

/// <summary>Online tournaments; without a back end none runs.</summary>
public static class TournamentManager
{
    public const string stageKey = "stage";
    public const string softKey = "soft";
    public const string cardKey = "card";

    /// <summary>How a reported value joins the one already there.</summary>
    public enum SubmitType
    {
        Last = 0,
        Max = 1,
        Add = 2,
    }

    public static bool Initialized => false;

    public static void SubmitTournamentValue(double value, string key, SubmitType submitType)
    {
    }

    /// <summary>After a login; the answer is whether the tournaments are known.</summary>
    public static void Init(Action<bool>? result)
    {
    }

    public static void OpenTournamentPopup()
    {
    }

    public static void TryInit()
    {
    }

    public static void SetNotifications()
    {
    }
}
