using System.Collections;

/// <summary>Builds the friends' screen and its button, if there is a server on which friends can meet.</summary>
internal static class FriendsWiring
{
    /// <summary>The button appears when the player has won this stage. By then they know the game.</summary>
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
