using System.Collections;

/// <summary>Builds guilds and friends.</summary>
internal static class GuildsWiring
{
    /// <summary>Nobody invites friends to a game that he doesn't know yet.</summary>
    private const int FriendsStage = 10;

    public static IEnumerator Build(IngameParts parts)
    {
        GUIController gui = parts.Gui;
        gui.guildButton = parts.Sides.Add(Side.Right, "side-guild", "hud_guild", gui.OpenGuildPane).Object;
        gui.guildButton.Active = false;
        gui.mainGuildPopup = MainGuildPopup.Build(parts.Windows);
        yield return null;
        gui.searchGuildPopup = SearchGuildPopup.Build(parts.Windows);
        gui.joinGuildPopup = JoinGuildPopup.Build(parts.Popups);
        gui.createGuildPopup = CreateGuildPopup.Build(parts.Popups);
        gui.leaveGuildPopup = LeaveGuildPopup.Build(parts.Popups);
        gui.Object.Add<KickOutChecker>();
        GuildBoostMark.Create(gui.cashBarController.guildMoney);
        // Without a server nobody waits behind that door.
        if (!FirebaseDynamicLinksHelper.HasServer)
            yield break;
        yield return null;
        gui.friends = FriendsController.Build(parts.Windows);
        SideButton friends = parts.Sides.Add(Side.Right, "side-friends", "hud_friends", gui.ShowLeaderboards, static () => PlayerDataController.maxRace.Value >= FriendsStage);
        gui.friends.inviteFriends.ShowNewsAt(friends.Badge);
    }
}
