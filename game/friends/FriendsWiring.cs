using System.Collections;

/// <summary>Builds the friends' screen and its entrance, where friends can meet.</summary>
internal static class FriendsWiring
{
    /// <summary>Nobody invites friends to a game that he doesn't know yet.</summary>
    private const int FirstStage = 10;

    public static IEnumerator Build(IngameParts parts)
    {
        if (!FirebaseDynamicLinksHelper.HasServer)
            yield break;
        GUIController gui = parts.Gui;
        gui.friends = FriendsController.Build(parts.Windows);
        SideButton entrance = parts.Sides.Add(Side.Right, "side-friends", "hud_friends", gui.ShowLeaderboards, static () => PlayerDataController.maxRace.Value >= FirstStage);
        gui.friends.inviteFriends.ShowNewsAt(entrance.Badge);
    }
}
