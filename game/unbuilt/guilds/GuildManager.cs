using System;
using Quorvi.PlayFabPhotonPlugin;
using System.Collections.Generic;

/// <summary>The player's guild; without a back end there is none.</summary>
public static class GuildManager
{
    public static bool GuildEnable => false;

    /// <summary>The best stage from which guilds are open.</summary>
    public static int StageToUnlock => 0;

    public static MyGuildData? MyGuildData => null;

    public static bool IsPlayerInGuild => false;

    /// <summary>The guild's window opens with its shop next time.</summary>
    public static bool forceOpenShop { get; set; }

    /// <summary>Tells the guild what has changed about the player.</summary>
    public static void UpdatePlayerData(Dictionary<string, string> data, List<string>? keysToRemove, BoolResult? result) => result?.Invoke(false);

    /// <summary>After a login.</summary>
    public static void StartGuildManager()
    {
    }

    public static void OpenGuildWindow(Action<bool>? result)
    {
    }

    public static float GetBonus(string bonusName) => 0f;

    public static float OpponentRewardMultiplier => 0f;

    public static float GetGuildMultiplier(MyGuildData myGuildData) => 0f;

    /// <summary>-1 at the top level.</summary>
    public static float GetNextLvExp() => -1f;

    public static void AddGuildExp(float amount, BoolResult? result) => result?.Invoke(false);
}
