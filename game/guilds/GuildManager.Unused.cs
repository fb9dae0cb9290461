// Nothing in the game calls these yet.
using System;
using System.Collections.Generic;
using Quorvi.PlayFabPhotonPlugin;

public sealed partial class GuildManager
{
    /// <summary>The guild time that <see cref="GetGuildTime"/> fetched last, in seconds.</summary>
    public static float GuildTime { get; private set; }

    public static void GetGuildTime(Action<bool>? result)
    {
        LaterCalls.Send("GetGuildTime", fail => PlayFabGuild.GetGuildTime(Succeed, fail), _ => result?.Invoke(false));

        void Succeed(float seconds)
        {
            GuildTime = seconds;
            result?.Invoke(true);
        }
    }

    /// <summary>Cancels <see cref="OpenGuildWindow"/>, if the window hasn't opened yet.</summary>
    public static void CloseKickPopup()
    {
        GUIController.instance.HideBlend();
        StopTimeout();
        forceOpenShop = false;
    }

    /// <summary>The leader's record, or an empty one if the leader isn't in the list.</summary>
    public static PlayerGuildData FindLeader(List<PlayerGuildData> players, string leaderId) => players.Find(player => player.playfabID == leaderId);
}
