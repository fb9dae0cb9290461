using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>What a second game beside this one stores about a player. There is no such game yet.</summary>
public sealed record FacebookUserSecondTitleData
{
    public string? playfabID = "";
    public string? facebookID = "";
    public string? soft = "";
    public string? avatarId = "";
    public string? bestTrophie = "";
    public string? hard = "";
    public int lv;
}

/// <summary>A player's friends. Another call must fetch the values of those in <see cref="userWithoutDataList"/>.</summary>
public sealed class FacebookUserSecondTitleDataList
{
    public List<FacebookUserSecondTitleData>? userList = [];
    public List<string>? userWithoutDataList = [];
}

/// <summary>Called if an identity was not linked. With <see cref="ErrorType.AccountAlreadyLinked"/>, <c>user</c> owns the identity.</summary>
public delegate void LinkFacebookSecondTitleError(ErrorType errorType, string msg, FacebookUserSecondTitleData? user);

public delegate void FacebookUserSecondTitleDataListResult(List<FacebookUserSecondTitleData> playerLeaderboardList);
