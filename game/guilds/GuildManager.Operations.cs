using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <content>What a player does in guilds. Each call answers once, also when there is no way to the service.</content>
public sealed partial class GuildManager
{
    public const string JoinScript = "JoinGuild";
    private const string CreateScript = "CreateGuild";

    private static readonly Saved<bool> isKickedOut = new("isKickedOut", false);
    private static readonly Saved<string> lastGuildName = new("LastGuildName", "");

    /// <summary>The price of a guild that is being founded, until the service has answered.</summary>
    private static readonly Saved<float> unpaidGuild = new("guildUnpaid", 0f);

    private static bool isFounding;

    /// <summary>One at a time: its price is set aside until the service has answered.</summary>
    public static void CreateGuild(string name, int crestIndex, Color crestColor, Action<bool>? result)
    {
        if (isFounding)
        {
            result?.Invoke(false);
            return;
        }
        isFounding = true;
        var guild = new Dictionary<string, string>
        {
            [crestIndexKey] = crestIndex.ToString(CultureInfo.InvariantCulture),
            [crestColorKey] = Crests.WriteColor(crestColor),
        };
        float cost = CreateGuildCost;
        PlayerAmountController.Instance.Promise(cost);
        unpaidGuild.Value = cost;
        PlayerPrefsController.SaveAll();
        LaterCalls.SendUntilAnswered(CreateScript, fail => PlayFabGuild.CreateGuild(name, true, guild, OwnData(), Succeed, fail), Fail);

        void Succeed(MyGuildData? data)
        {
            isFounding = false;
            unpaidGuild.Value = 0f;
            Take(data);
            PlayerAmountController.Instance.Settle(cost, isPaid: true);
            PlayerPrefsController.SaveAll();
            Sounds.Play("milestone");
            result?.Invoke(true);
        }

        void Fail(ErrorType kind)
        {
            isFounding = false;
            unpaidGuild.Value = 0f;
            PlayerAmountController.Instance.Settle(cost, isPaid: false);
            result?.Invoke(false);
        }
    }

    /// <summary>The game ended before the service had answered: if the player leads a guild now, it is the one that he founded.</summary>
    private static void PayForGuild(MyGuildData mine)
    {
        float cost = unpaidGuild.Value;
        if (isFounding || cost <= 0f)
            return;
        unpaidGuild.Value = 0f;
        if (mine is { IsMember: true, guildData: { } guild } && guild.AmILeader())
        {
            PlayerAmountController.Instance.Promise(cost);
            PlayerAmountController.Instance.Settle(cost, isPaid: true);
        }
        PlayerPrefsController.SaveAll();
    }

    /// <summary>True also when the player has only asked, and waits for an answer.</summary>
    public static void JoinGuild(string name, Action<bool>? result)
    {
        LaterCalls.Send(JoinScript, fail => PlayFabGuild.JoinGuild(name, OwnData(), Succeed, fail), Fail);

        void Succeed(MyGuildData? data)
        {
            if (data != null)
            {
                Take(data);
                Sounds.Play("unlock");
            }
            else
            {
                MyGuildData = new MyGuildData { playerGuildStatus = new PlayerGuildStatus(name, GuildStatus.Request, null) };
            }
            result?.Invoke(true);
            // Over the guild's window, which is open by now: the back key takes the newest first.
            if (data != null)
                ShowNotice("gang_join_massage", lastGuildName.Value);
        }

        void Fail(ErrorType kind)
        {
            ShowNotice("gang_join_fail");
            result?.Invoke(false);
        }
    }

    public static void LeaveGuild(Action<bool>? result)
    {
        // The service forgets with a member what it has sold him last: asked once more, it would sell it to his next guild.
        if (purchase != null)
        {
            result?.Invoke(false);
            return;
        }
        // Whoever goes by himself isn't told that he was sent away, also if the answer gets lost or the game ends before it.
        // As long as he stays, each look at the guild sets it again.
        isKickedOut.Value = false;
        LaterCalls.Send("LeaveGuild", fail => PlayFabGuild.LeaveGuild(() => Answer(true), fail), kind => Answer(kind == ErrorType.PlayerNotInGuild));

        void Answer(bool hasLeft)
        {
            // A look that set out before him has set it once more.
            isKickedOut.Value = false;
            if (hasLeft)
                Take(new MyGuildData { playerGuildStatus = new PlayerGuildStatus("", GuildStatus.None, null) });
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

    /// <summary>The answer is the guild without him.</summary>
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

    /// <summary>Fetches the own guild again.</summary>
    public static void Refresh(Action<bool>? result)
    {
        LaterCalls.Send(OwnGuildScript, fail => PlayFabGuild.GetMyGuildData(Succeed, fail), _ => result?.Invoke(false));

        void Succeed(MyGuildData? data)
        {
            Take(data);
            result?.Invoke(true);
        }
    }

    /// <summary>Answers with nothing if the chat can't be had.</summary>
    public static void GetChatMessages(Action<List<ChatMessage>?> result)
    {
        string chat = MyGuildData?.playerGuildStatus.name ?? "";
        LaterCalls.Send("GetMessages", fail => PlayFabChat.GetMessages(chat, messages => result(Told(messages)), fail), _ => result(null));
    }

    /// <summary>Answers with the chat as it is then; with nothing if the message did not get there.</summary>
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

    /// <summary>Who gave most this week comes first.</summary>
    /// <param name="byMorale">By the guild time that they added, else by experience.</param>
    public static List<PlayerGuildData> PlayerListSorted(MyGuildData? data, bool byMorale) => PlayerListSorted(data?.guildData?.playerList ?? [], byMorale);

    /// <inheritdoc cref="PlayerListSorted(MyGuildData?, bool)"/>
    public static List<PlayerGuildData> PlayerListSorted(List<PlayerGuildData> players, bool byMorale)
    {
        List<PlayerGuildData> sorted = [.. players.OrderBy(player => player.Counter(byMorale ? playerTimeKey : playerExpKey))];
        sorted.Reverse();
        return sorted;
    }

    /// <summary>The player was a member, isn't any more, and hasn't heard of it.</summary>
    public static bool HasLostGuild => MyGuildData != null && !IsPlayerInGuild && isKickedOut.Value;

    /// <summary>Tells a player who was a member and isn't any more; once.</summary>
    /// <returns>True if there was something to tell.</returns>
    public static bool TellKickedOut(Action? onClose = null)
    {
        if (!HasLostGuild)
            return false;
        isKickedOut.Value = false;
        ShowNotice("guild_member_kick", lastGuildName.Value, onClose);
        return true;
    }

    /// <summary>Tells something about guilds.</summary>
    /// <param name="textId">The text, with a place for a name.</param>
    /// <param name="name">As somebody typed it.</param>
    /// <param name="onClose">Follows when it has been read.</param>
    public static void ShowNotice(string textId, string name = "", Action? onClose = null) => GUIController.instance.failPopup.Show(
        LocalizationManager.GetText(textId, Label.Plain(name)), LocalizationManager.GetText("rater_1-3_popup_button"), onClose, "guild_title");

    /// <summary>A refusal may be the first that the player hears of his exclusion.</summary>
    private static bool HearsExclusion(ErrorType kind)
    {
        if (kind is not (ErrorType.PlayerNotInGuild or ErrorType.ChatNotExist))
            return false;
        Take(new MyGuildData { playerGuildStatus = new PlayerGuildStatus("", GuildStatus.None, null) });
        return true;
    }

    private static void RememberMembership(string? name)
    {
        isKickedOut.Value = true;
        lastGuildName.Value = name ?? "";
    }

    /// <summary>The others see a member's league: they hear of it when he has come further since he joined.</summary>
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
