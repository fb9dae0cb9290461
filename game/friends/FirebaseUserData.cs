using System.Collections.Generic;
using System.Text.Json.Nodes;

/// <summary>The record of a player that friends see. It also tells who has invited the player.</summary>
public sealed class FirebaseUserData
{
    public string userName = "";

    /// <summary>The id of the player who has invited this one.</summary>
    public string refererId = "";

    /// <summary>The service was asked to count this player for the inviter's prizes.</summary>
    public bool isClaimed;
    public List<string> friendList = [];

    /// <summary>The number of invited players who count for this player's prizes.</summary>
    public int invitedUsersCount;
    public int maxStage;
    public int carId;
    public int decalId;

    /// <summary>A record with the current data of this game's player.</summary>
    public static FirebaseUserData OfPlayer()
    {
        int car = CarManager.Instance.GetCurrentCarID();
        return new FirebaseUserData
        {
            userName = Nickname.Value,
            maxStage = PlayerDataController.maxRace.Value,
            carId = car,
            decalId = SkinsManager.GetCurrentSkin(car),
        };
    }

    public void AddFriend(string id)
    {
        if (!friendList.Contains(id))
            friendList.Add(id);
    }

    public bool CanReceiveRewardForPlayer(string inviterId) => !isClaimed && refererId == inviterId;

    public void UpdateUserData(FirebaseUserData other) => (userName, maxStage, carId, decalId) = (other.userName, other.maxStage, other.carId, other.decalId);

    internal static FirebaseUserData Read(string text)
    {
        JsonNode json = JsonNode.Parse(text)!;
        var friends = new List<string>();
        foreach (JsonNode? id in json["friendList"]?.AsArray() ?? [])
            friends.Add(id!.GetValue<string>());
        return new FirebaseUserData
        {
            userName = json["userName"]?.GetValue<string>() ?? "",
            refererId = json["refererId"]?.GetValue<string>() ?? "",
            isClaimed = json["isClaimed"]?.GetValue<bool>() ?? false,
            friendList = friends,
            invitedUsersCount = json["invitedUsersCount"]?.GetValue<int>() ?? 0,
            maxStage = json["maxStage"]?.GetValue<int>() ?? 0,
            carId = json["carId"]?.GetValue<int>() ?? 0,
            decalId = json["decalId"]?.GetValue<int>() ?? 0,
        };
    }

    internal string Write()
    {
        var friends = new JsonArray();
        foreach (string id in friendList)
            friends.Add((JsonNode)id);
        return new JsonObject
        {
            ["userName"] = userName,
            ["refererId"] = refererId,
            ["isClaimed"] = isClaimed,
            ["friendList"] = friends,
            ["invitedUsersCount"] = invitedUsersCount,
            ["maxStage"] = maxStage,
            ["carId"] = carId,
            ["decalId"] = decalId,
        }.ToJsonString();
    }
}
