using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>What a second game of ours knows of a player.</summary>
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

/// <summary>Such records of a player's friends, and the friends for whom there is none yet.</summary>
public sealed class FacebookUserSecondTitleDataList
{
    public List<FacebookUserSecondTitleData>? userList = [];
    public List<string>? userWithoutDataList = [];
}

/// <summary>An identity was not linked; the user is the other account that owns it.</summary>
public delegate void LinkFacebookSecondTitleError(ErrorType errorType, string msg, FacebookUserSecondTitleData? user);

public delegate void FacebookUserSecondTitleDataListResult(List<FacebookUserSecondTitleData> playerLeaderboardList);
