// Nothing in the game calls these yet.
using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

public sealed partial class PlayfabManager
{
    /// <summary>A row of a list of friends.</summary>
    /// <param name="maxGP">The league, from 1; 0 if nothing is known of the friend.</param>
    /// <param name="maxTournament">The division in it, from 1.</param>
    /// <param name="decalId">The skin of the car.</param>
    /// <param name="avatar">The friend's picture in the social network, if there is one.</param>
    public sealed record FacebookFriendData(string name, int maxGP, int maxTournament, int carId, int decalId, Picture? avatar);

    /// <summary>The player and their friends, the highest league first.</summary>
    public static List<FacebookFriendData> GetFriends()
    {
        int car = CarManager.Instance.GetCurrentCarID();
        List<FacebookFriendData> rows = [Row(PlayFabAuthentication.Name, PlayerDataController.maxRace.Value, car, SkinsManager.GetCurrentSkin(car), Instance.playerAvatar)];
        for (int i = 0; i < PlayFabFriends.FirendCount; i++)
            rows.Add(Row(PlayFabFriends.GetFriend(i)));
        rows.Sort(static (x, y) => (y.maxGP, y.maxTournament).CompareTo((x.maxGP, x.maxTournament)));
        return rows;
    }

    /// <summary>Returns a text such as "02d 05h 07m".</summary>
    public static string GetTime(TimeSpan timeSpan) =>
        string.Create(CultureInfo.InvariantCulture, $"{Math.Abs(timeSpan.Days):00}d {Math.Abs(timeSpan.Hours):00}h {Math.Abs(timeSpan.Minutes):00}m");

    public static bool CanShowPopup() => true;

    /// <summary>Logs in again after a sign-in, whether it succeeded or not.</summary>
    public void CheckLoggedResult(bool value) => LogIn();

    /// <summary>Fetches the revisions of the service's scripts, compares the saved games, and fetches the list of friends.</summary>
    public void GetCloudScriptVersions() => PlayFabAuthentication.GetCloudScriptVersions(
        () =>
        {
            CompareSaves();
            StartFriends();
        },
        (kind, _) =>
        {
            if (kind != ErrorType.InternetNotReachable)
                CompareSaves();
        });

    private static FacebookFriendData Row(FriendData friend)
    {
        string name = friend.displayName ?? "";
        if (friend.data?.GetValueOrDefault(PlayerPrefsController.IntKey) is not { } text)
            return new FacebookFriendData(name, 0, 0, 0, 0, friend.avatar);
        SavedValues saved = SavedValues.Read(text);
        int car = saved.Get("CurrentCarID");
        return Row(name, saved.Get("MaxRace"), car, saved.Get(SkinsManager.Worn(car)), friend.avatar);
    }

    private static FacebookFriendData Row(string name, int stage, int car, int skin, Picture? avatar)
    {
        League league = League.Of(stage);
        return new FacebookFriendData(name, league.Index + 1, league.Division + 1, car, skin, avatar);
    }
}
