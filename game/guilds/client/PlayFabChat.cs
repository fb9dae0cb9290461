/*
 * Turns each chat action into a script request with named parameters, sends it through one
 * ScriptGroup and hands the outcome to the caller's callbacks. Tell serves calls that need no data
 * back, Fetch those whose JSON must be read first, and SetPlayerData chains two requests itself.
 * Besides these single calls, StartGettingMessages runs one routine that keeps asking for the
 * listed chats, and Keep stores what arrives. The GetMessages without callbacks only looks into
 * that store, so it gives an empty list until the routine has brought something for the chat.
 */
using System;
using System.Collections.Generic;
using System.Text.Json;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Calls the service's scripts for chats. It can also fetch messages at regular intervals, and keeps the last ones.</summary>
public static class PlayFabChat
{
    private const ScriptType Group = ScriptType.PlayFabChat;

    private static readonly ScriptGroup scripts = new(Group);
    /// <summary>
    /// Only Keep writes here. Stopping the requests doesn't empty it, so the last fetched messages
    /// can still be read afterwards.
    /// </summary>
    private static readonly Dictionary<string, List<ChatMessage>> chatMessages = [];
    /// <summary>
    /// Holds no name twice, because StartGettingMessages checks before it adds. Poll reads the list
    /// anew in each round.
    /// </summary>
    private static readonly List<string> chatsToGet = [];

    /// <summary>
    /// Null means that no routine is running. StartGettingMessages relies on this to start no
    /// second one.
    /// </summary>
    private static Routine? polling;

    /// <summary>The real seconds between two requests for messages. It ignores values that aren't above 0.</summary>
    public static float GetMessagesInterval
    {
        get;
        // NaN fails the comparison and is ignored, too. After setting 5 and then 0, the interval
        // is still 5. Poll reads it once per round, so a change counts from the next wait, not the
        // current one.
        set => field = value > 0f ? value : field;
    } = 2f;

    /// <inheritdoc cref="ScriptGroup.Forget"/>
    public static void Forget() => scripts.Forget();

    public static void CreateChat(string chatName, string playerName, Dictionary<string, string> playerData, bool isOpen, PlayerChatsResult? OnSuccess, Error? OnFail) => Chats(
        $"CreateChat: chatName - {chatName}, playerName - {playerName}",
        "CreateChat",
        new() { ["ChatName"] = chatName, ["PlayerName"] = playerName, ["PlayerData"] = playerData, ["IsOpen"] = isOpen },
        OnSuccess,
        OnFail);

    public static void GetPlayerChats(PlayerChatsResult? OnSuccess, Error? OnFail) => Chats("GetPlayerChats", "GetPlayerChats", [], OnSuccess, OnFail);

    public static void JoinChat(string chatName, string playerName, Dictionary<string, string> playerData, PlayerChatsResult? OnSuccess, Error? OnFail) => Chats(
        $"JoinChat: chatName - {chatName}, playerName - {playerName}",
        "JoinChat",
        new() { ["ChatName"] = chatName, ["PlayerName"] = playerName, ["PlayerData"] = playerData },
        OnSuccess,
        OnFail);

    /// <summary>
    /// The script's name as passed to Run is "LeavChat"; the separate word "LeaveChat" goes along
    /// with it through Tell. Keep the two apart when editing.
    /// </summary>
    public static void LeaveChat(string chatName, EmptyResult? OnSuccess, Error? OnFail) =>
        Tell("LeaveChat: chatName - " + chatName, "LeavChat", new() { ["ChatName"] = chatName }, OnSuccess, OnFail, "LeaveChat");

    public static void RemovePlayer(string chatName, string playerId, EmptyResult? OnSuccess, Error? OnFail) =>
        Tell($"RemovePlayer: chatName - {chatName}, playerId - {playerId}", "RemovePlayer", new() { ["ChatName"] = chatName, ["PlayerId"] = playerId }, OnSuccess, OnFail);

    public static void SetIsOpen(string chatName, bool isOpen, EmptyResult? OnSuccess, Error? OnFail) =>
        Tell($"SetIsOpen: chatName - {chatName}, isOpen - {isOpen}", "SetIsOpen", new() { ["ChatName"] = chatName, ["IsOpen"] = isOpen }, OnSuccess, OnFail);

    /// <summary>If the answer contains chats, a second call sends them back to the service.</summary>
    public static void SetPlayerData(string playerName, Dictionary<string, string> playerData, EmptyResult? OnSuccess, Error? OnFail)
    {
        scripts.Log("SetPlayerData: playerName - " + playerName);
        // The first request carries only the name and the data. Its answer decides whether a
        // second one is needed, and OnSuccess waits for the last of them.
        scripts.Run(
            "SetPlayerData",
            Group,
            new() { ["PlayerName"] = playerName, ["PlayerData"] = playerData },
            value =>
            {
                PlayerChats found = ScriptGroup.Read(value, PlayerChats.Read);
                // The pattern also covers null lists. With chats ["A"] and no requests, the second
                // call follows; with only rejected ["B"], there is nothing to update and the
                // caller is told at once.
                if (found.chats is not { Count: > 0 } && found.requests is not { Count: > 0 })
                {
                    OnSuccess?.Invoke();
                    return;
                }
                // Goes back in the form in which PlayerChats.Read found it, with the rejected
                // chats included. The answer to this second call is ignored, and a failure of
                // either call goes to the same OnFail.
                var chats = new Dictionary<string, object?> { ["chats"] = found.chats, ["requests"] = found.requests, ["rejected"] = found.rejected };
                scripts.Run(
                    "SetPlayerData", Group, new() { ["PlayerName"] = playerName, ["PlayerData"] = playerData, ["PlayerChats"] = chats }, _ => OnSuccess?.Invoke(), OnFail);
            },
            OnFail);
    }

    public static void GetRequests(string chatName, PlayerChatDataListResult? OnSuccess, Error? OnFail)
    {
        scripts.Log("GetRequests: chatName - " + chatName);
        Fetch("GetRequests", new() { ["ChatName"] = chatName }, static value => Replies.All(value, PlayerChatData.Read), players => OnSuccess?.Invoke(players), OnFail);
    }

    public static void AcceptReqest(string chatName, string playerId, bool accept, EmptyResult? OnSuccess, Error? OnFail) => Tell(
        $"AcceptReqest: chatName - {chatName}, playerId - {playerId}, accept - {accept}",
        "AcceptReqest",
        new() { ["ChatName"] = chatName, ["PlayerId"] = playerId, ["Accept"] = accept },
        OnSuccess,
        OnFail);

    public static void SendMessage(string chatName, string message, EmptyResult? OnSuccess, Error? OnFail) =>
        Tell($"SendMessage: chatName - {chatName}, message - {message}", "SendMessage", new() { ["ChatName"] = chatName, ["Message"] = message }, OnSuccess, OnFail);

    /// <summary>Sends a message. The result is the chat's messages, including the new one.</summary>
    public static void SendMessageAndRefresh(string chatName, string message, Action<List<ChatMessage>>? OnSuccess, Error? OnFail)
    {
        scripts.Log($"SendMessageAndRefresh: chatName - {chatName}, message - {message}");
        // The new list goes only to the caller. The stored messages change with the next regular
        // request.
        Fetch("SendMessageAndRefresh", new() { ["ChatName"] = chatName, ["Message"] = message }, static value => Replies.All(value, ChatMessage.Read), OnSuccess, OnFail);
    }

    /// <summary>
    /// The script takes a list of chats and answers by chat name, so this sends a list of one and
    /// picks its entry out. If the answer lacks the chat, the result is an empty list, not null.
    /// The store stays untouched.
    /// </summary>
    public static void GetMessages(string chatName, Action<List<ChatMessage>>? OnSuccess, Error? OnFail) =>
        Fetch("GetMessages", new() { ["Chats"] = new List<string> { chatName } }, ReadAll, messages => OnSuccess?.Invoke(messages.GetValueOrDefault(chatName) ?? []), OnFail);

    /// <summary>A copy of the chat's messages that the regular requests fetched last.</summary>
    public static List<ChatMessage> GetMessages(string chatName) => [.. chatMessages.GetValueOrDefault(chatName) ?? []];

    public static void StartGettingMessages(List<string> chatNames)
    {
        foreach (string name in chatNames)
        {
            // Several callers may ask for the same chat; without this check its name would be sent
            // repeatedly in one request.
            if (!chatsToGet.Contains(name))
                chatsToGet.Add(name);
        }
        // If the routine already runs, the added names simply join its next request. A new routine
        // sends its first request before it waits.
        polling ??= PlayFabHelper.PlayFabController.StartRoutine(Poll());
    }

    /// <summary>Stops the regular requests for all chats until the next <see cref="StartGettingMessages"/>.</summary>
    /// <param name="chatNames">The chats to remove from the list of requested chats; null for all.</param>
    public static void StopGettingMessages(List<string>? chatNames)
    {
        // Names that aren't removed stay listed. After listing A and B and stopping A, nothing is
        // fetched, but a later start with C asks for B and C.
        if (chatNames == null)
            chatsToGet.Clear();
        else
            chatsToGet.RemoveAll(chatNames.Contains);
        polling?.Stop();
        // Needed so that the next StartGettingMessages starts a new routine; otherwise it would
        // keep the stopped one.
        polling = null;
    }

    private static IEnumerator<Wait> Poll()
    {
        // Ends only when StopGettingMessages stops the routine.
        while (true)
        {
            // The copy keeps later changes of the list out of a request that is already made.
            // There is no error callback, because the next round asks again anyway.
            Fetch("GetMessages", new() { ["Chats"] = new List<string>(chatsToGet) }, ReadAll, Keep, null);
            yield return new WaitForSeconds(GetMessagesInterval);
        }
    }

    private static void Keep(Dictionary<string, List<ChatMessage>> messages)
    {
        // Replaces the whole list of each chat in the answer and adds nothing to the old one.
        // Chats that the answer leaves out keep their messages.
        foreach ((string chat, List<ChatMessage> list) in messages)
            chatMessages[chat] = list;
    }

    private static Dictionary<string, List<ChatMessage>> ReadAll(JsonElement value)
    {
        var all = new Dictionary<string, List<ChatMessage>>();
        // Expects an object whose property names are chat names; EnumerateObject throws for any
        // other kind of value. If a name occurs twice, the last one counts.
        foreach (JsonProperty chat in value.EnumerateObject())
            all[chat.Name] = Replies.All(chat.Value, ChatMessage.Read);
        return all;
    }

    private static void Chats(string line, string name, Dictionary<string, object?> parameters, PlayerChatsResult? OnSuccess, Error? OnFail)
    {
        scripts.Log(line);
        // The lambda is needed because PlayerChatsResult and Action<PlayerChats> are different
        // delegate types, and it keeps a null callback harmless.
        Fetch(name, parameters, PlayerChats.Read, chats => OnSuccess?.Invoke(chats), OnFail);
    }

    private static void Tell(string line, string name, Dictionary<string, object?> parameters, EmptyResult? OnSuccess, Error? OnFail, string? word = null)
    {
        scripts.Log(line);
        // Drops the answer's value, so success here means only that Run reported it. LeaveChat is
        // the only caller that gives a word.
        scripts.Run(name, Group, parameters, _ => OnSuccess?.Invoke(), OnFail, word);
    }

    private static void Fetch<T>(string name, Dictionary<string, object?> parameters, Func<JsonElement, T> read, Action<T>? OnSuccess, Error? OnFail) => scripts.Run(
        name,
        Group,
        parameters,
        value =>
        {
            // Reads the answer even if nobody listens, and before the callback runs, so the
            // callback gets a finished record and never raw JSON.
            T record = ScriptGroup.Read(value, read);
            OnSuccess?.Invoke(record);
        },
        OnFail);
}
