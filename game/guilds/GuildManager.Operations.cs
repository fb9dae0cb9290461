using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <content>
/// What a player can do in guilds. Each method calls its callback once, even if the call fails. Only a call that has to wait may be dropped
/// without a callback.
/// </content>
public sealed partial class GuildManager
{
    public const string JoinScript = "JoinGuild";

    /// <summary>Whether the player was in a guild when the game last asked. If they aren't any more, others have removed them.</summary>
    private static readonly Saved<bool> wasMember = new("isKickedOut", false);
    private static readonly Saved<string> lastGuildName = new("LastGuildName", "");

    /// <summary>The player has asked to join a guild, and hasn't seen the guild or the notice about it yet.</summary>
    private static readonly Saved<bool> asksToJoin = new("guildAsked", false);

    /// <summary>Details of a purchase: the guild's name, and the shape and the colour of its crest.</summary>
    private static readonly PaidCall<MyGuildData> founding = new("CreateGuild", "guildFounded", Found, static (_, mine) => Move(mine));

    /// <summary>Founds a guild. The price is set aside until the service has answered.</summary>
    public static void CreateGuild(string name, int crestIndex, Color crestColor, Action<bool>? result)
    {
        asksToJoin.Value = false;
        founding.Buy(CreateGuildCost, [name, crestIndex.ToString(CultureInfo.InvariantCulture), Crests.WriteColor(crestColor)], mine =>
        {
            if (mine != null)
                Sounds.Play("milestone");
            result?.Invoke(mine != null);
        });
    }

    private static void Found(NotedPurchase guild, Action<MyGuildData> done, Error fail) => PlayFabGuild.CreateGuild(
        guild.Details[0], true, new() { [crestIndexKey] = guild.Details[1], [crestColorKey] = guild.Details[2] }, OwnData(), mine => done(mine!), fail);

    /// <summary>Joins an open guild, or asks to join a closed one. The result is true in both cases.</summary>
    public static void JoinGuild(string name, Action<bool>? result)
    {
        asksToJoin.Value = true;
        LaterCalls.Send(JoinScript, fail => PlayFabGuild.JoinGuild(name, OwnData(), Succeed, fail), Fail);

        void Succeed(MyGuildData? data)
        {
            if (data != null)
            {
                Move(data);
                Sounds.Play("unlock");
            }
            // On a slow line, the player may have entered a guild since they asked this one.
            else if (!IsPlayerInGuild)
            {
                newest = ++questions;
                MyGuildData = new MyGuildData { playerGuildStatus = new PlayerGuildStatus(name, GuildStatus.Request, null) };
            }
            result?.Invoke(true);
            // The notice comes after the guild's window, because the back key closes the newest window first.
            if (data != null && World.One<GUIController>() is { mainGuildPopup.isActive: true })
                ShowNotice("gang_join_massage", lastGuildName.Value);
            else
                AnnounceGuild();
        }

        void Fail(ErrorType kind)
        {
            if (!IsPlayerInGuild)
                ShowNotice("gang_join_fail");
            result?.Invoke(false);
        }
    }

    public static void LeaveGuild(Action<bool>? result)
    {
        // Don't leave while a purchase has no answer yet: a repeated call would found the guild again, or add the time to the next guild, too.
        if (founding.Pending != null || timePurchase.Pending != null)
        {
            result?.Invoke(false);
            return;
        }
        bool isMember = wasMember.Value;
        // Reset this before the call: if the answer gets lost, the game must not tell the player that others removed them.
        wasMember.Value = false;
        LaterCalls.Send("LeaveGuild", fail => PlayFabGuild.LeaveGuild(() => Answer(true), fail), Fail);

        void Fail(ErrorType kind)
        {
            bool isLost = kind is ErrorType.PlayFab or ErrorType.ServerScript;
            Answer(kind == ErrorType.PlayerNotInGuild, stays: isMember && !isLost);
        }

        void Answer(bool hasLeft, bool stays = false)
        {
            // Data that were requested before the player left may have set it again.
            wasMember.Value = stays && !hasLeft;
            if (hasLeft)
                Move(new MyGuildData { playerGuildStatus = new PlayerGuildStatus("", GuildStatus.None, null) });
            result?.Invoke(hasLeft);
        }
    }

    /// <summary>Tells the guild what has changed about the player.</summary>
    public static void UpdatePlayerData(Dictionary<string, string> data, List<string>? keysToRemove, BoolResult? result) =>
        Send("UpdatePlayerdData", (done, fail) => PlayFabGuild.UpdatePlayerdData(data, keysToRemove ?? [], done, fail), success => result?.Invoke(success));

    public static void ChangeLeader(string playerId, Action<bool>? result) => Send(
        "ChangeLeader",
        (done, fail) => PlayFabGuild.ChangeLeader(playerId, done, fail),
        success =>
        {
            if (success && MyGuildData?.guildData is { } guild)
                guild.leader = playerId;
            result?.Invoke(success);
        });

    /// <summary>Removes a member. The service answers with the guild without that member.</summary>
    public static void RemovePlayer(string playerId, Action<bool>? result)
    {
        LaterCalls.Send("RemovePlayer", fail => PlayFabGuild.RemovePlayer(playerId, Succeed, fail), _ => result?.Invoke(false));

        void Succeed(GuildData guild)
        {
            if (MyGuildData != null && guild.playerList != null)
                MyGuildData.guildData = guild;
            result?.Invoke(true);
        }
    }

    public static void GuildRequest(string playerId, bool isAccepted, Action<bool>? result) =>
        Send("AcceptRequest", (done, fail) => PlayFabGuild.AcceptRequest(playerId, isAccepted, done, fail), result);

    public static void SetMessage(string text, Action<bool>? result) => Send(
        "SetMessage",
        (done, fail) => PlayFabGuild.SetMessage(text, done, fail),
        success =>
        {
            if (success && MyGuildData?.guildData is { } guild)
                guild.message = text;
            result?.Invoke(success);
        });

    /// <summary>Fetches the player's guild again.</summary>
    public static void Refresh(Action<bool>? result)
    {
        if (!MustWait(OwnGuildScript, () => Refresh(result)))
            LaterCalls.Send(OwnGuildScript, fail => AskForOwn(Succeed, fail), _ => result?.Invoke(false));

        void Succeed(MyGuildData? data)
        {
            Take(data);
            result?.Invoke(true);
        }
    }

    /// <summary>Fetches the chat of the player's guild. The result is null if that fails.</summary>
    public static void GetChatMessages(Action<List<ChatMessage>?> result)
    {
        string chat = MyGuildData?.playerGuildStatus.name ?? "";
        LaterCalls.Send("GetMessages", fail => PlayFabChat.GetMessages(chat, messages => result(Told(messages)), fail), _ => result(null));
    }

    /// <summary>Sends a message. The result is the whole chat, including the new message, or null if sending has failed.</summary>
    public static void SendChatMessage(string message, Action<List<ChatMessage>?> result)
    {
        string chat = MyGuildData?.playerGuildStatus.name ?? "";
        LaterCalls.Send(
            "SendMessageAndRefresh",
            fail => PlayFabChat.SendMessageAndRefresh(chat, message, messages => result(Told(messages)), fail),
            kind =>
            {
                HearsExclusion(kind);
                result(null);
            });
    }

    public static bool IsIdLeader(string? id) => MyGuildData?.guildData is { } guild && guild.leader == id;

    /// <summary>Everybody but the leader, in the service's order.</summary>
    public static List<PlayerGuildData> PlayerListWithoutLeader(MyGuildData? data) =>
        data?.guildData?.playerList is { } players ? players.FindAll(player => player.playfabID != data.guildData.leader) : [];

    /// <summary>Sorts the members by what they gave this week, the most first.</summary>
    /// <param name="byMorale">True for added guild time, false for experience.</param>
    public static List<PlayerGuildData> PlayerListSorted(MyGuildData? data, bool byMorale) => PlayerListSorted(data?.guildData?.playerList ?? [], byMorale);

    /// <inheritdoc cref="PlayerListSorted(MyGuildData?, bool)"/>
    public static List<PlayerGuildData> PlayerListSorted(List<PlayerGuildData> players, bool byMorale)
    {
        List<PlayerGuildData> sorted = [.. players.OrderBy(player => player.Counter(byMorale ? playerTimeKey : playerExpKey))];
        sorted.Reverse();
        return sorted;
    }

    /// <summary>The player was removed from their guild, and hasn't been told yet.</summary>
    public static bool HasLostGuild => MyGuildData != null && !IsPlayerInGuild && wasMember.Value;

    /// <summary>Tells the player once that they were removed from their guild.</summary>
    /// <returns>True if there was something to tell.</returns>
    public static bool TellKickedOut(Action? onClose = null)
    {
        if (!HasLostGuild)
            return false;
        wasMember.Value = false;
        ShowNotice("guild_member_kick", lastGuildName.Value, onClose);
        return true;
    }

    /// <summary>
    /// Tells the player that a guild has taken them in, as soon as no other window is open. If they see the guild before that, they aren't told.
    /// </summary>
    public static void AnnounceGuild()
    {
        if (IsUntold())
            Doorbell.Ring(Visitor.NewGuild, Tell, IsUntold);

        static bool IsUntold() => IsPlayerInGuild && asksToJoin.Value;

        static void Tell()
        {
            asksToJoin.Value = false;
            ShowNotice("gang_join_massage", lastGuildName.Value);
        }
    }

    /// <summary>Shows a notice about guilds.</summary>
    /// <param name="textId">The text may have a placeholder for the name.</param>
    /// <param name="name">The name as a player typed it. Tags in it have no effect.</param>
    public static void ShowNotice(string textId, string name = "", Action? onClose = null) => World.One<GUIController>()?.failPopup.Show(
        LocalizationManager.GetText(textId, Label.Plain(name)), LocalizationManager.GetText("rater_1-3_popup_button"), onClose, "guild_title");

    /// <summary>Returns whether a call has failed because the player was removed from the guild. If so, the game forgets the guild.</summary>
    private static bool HearsExclusion(ErrorType kind)
    {
        if (kind is not (ErrorType.PlayerNotInGuild or ErrorType.ChatNotExist))
            return false;
        Move(new MyGuildData { playerGuildStatus = new PlayerGuildStatus("", GuildStatus.None, null) });
        return true;
    }

    private static void RememberMembership(string? name)
    {
        wasMember.Value = true;
        lastGuildName.Value = name ?? "";
    }

    /// <summary>Tells the guild if the player's best stage has changed. The other members see the league of that stage.</summary>
    private static void TellProgress()
    {
        if (OwnRecord is not { data: { } known } own || own.Number(maxRaceKey) == PlayerDataController.maxRace.Value)
            return;
        Dictionary<string, string> data = OwnData();
        foreach ((string key, string value) in data)
            known[key] = value;
        UpdatePlayerData(data, null, null);
    }

    private static Dictionary<string, string> OwnData() => new()
    {
        [playerCarKey] = CarManager.Instance.GetCurrentCarID().ToString(CultureInfo.InvariantCulture),
        [maxRaceKey] = PlayerDataController.maxRace.Value.ToString(CultureInfo.InvariantCulture),
    };

    private static void Send(string script, Action<EmptyResult, Error> call, Action<bool>? result) =>
        LaterCalls.Send(script, fail => call(() => result?.Invoke(true), fail), _ => result?.Invoke(false));

    private static List<ChatMessage> Told(List<Quorvi.PlayFabPhotonPlugin.ChatMessage> messages)
    {
        string? leader = MyGuildData?.guildData?.leader;
        return messages.ConvertAll(message => new ChatMessage(
            message.sender ?? "",
            message.message ?? "",
            string.IsNullOrEmpty(message.sender) ? SenderType.Guild : message.playfabId == leader ? SenderType.Leader : SenderType.Member,
            message.date,
            message.playfabId == PlayFabAuthentication.PlayFabId));
    }
}
