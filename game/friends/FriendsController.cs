using Engine;

/// <summary>The friends' screen, with a ranking and the invitations.</summary>
public sealed class FriendsController : FullScreenMenu
{
    private const int RefreshCooldown = 15;
    private const int Ranking = 0;
    private const int Invitation = 1;

    private static double refreshAt;
    private static double refreshFriendsAt;

    public LeaderboardsController leaderboards = null!;
    public InviteFriendsController inviteFriends = null!;

    private int shown = -1;
    private double openedAt;

    /// <summary>Whether the player can refresh the invitations. They have to wait 15 seconds after each refresh.</summary>
    public static bool canRefresh => Clock.UnscaledTimeAsDouble >= refreshAt;

    public static bool canRefreshFriends => Clock.UnscaledTimeAsDouble >= refreshFriendsAt;

    public static FriendsController Build(Transform parent)
    {
        var menu = Make<FriendsController>(parent, "friends_title");
        menu.AddTabs("ranking:friends_tab_board", "users:friends_tab_invite");
        menu.leaderboards = LeaderboardsController.Build(menu.tabsMenus[0].Transform);
        menu.inviteFriends = InviteFriendsController.Build(menu.tabsMenus[1].Transform);
        return menu;
    }

    public static void StartRefreshCooldown() => refreshAt = Clock.UnscaledTimeAsDouble + RefreshCooldown;

    public static void StartRefreshFriendsCooldown() => refreshFriendsAt = Clock.UnscaledTimeAsDouble + RefreshCooldown;

    public override void Show()
    {
        GameController.Instance.UpdateFirebaseUserData();
        // Players without friends see the invitation first.
        tabActiveOnOpen = InviteFriendsController.friendsCount > 0 ? Ranking : Invitation;
        openedAt = Clock.UnscaledTimeAsDouble;
        base.Show();
    }

    /// <summary>Shows on the refresh button how many seconds the player still has to wait.</summary>
    protected override void OnStep()
    {
        if (!isActive)
            return;
        ShowFirstFriend();
        int left = (int)double.Ceiling(double.Max(0.0, refreshAt - Clock.UnscaledTimeAsDouble));
        if (left == shown)
            return;
        shown = left;
        inviteFriends.refreshButton.Interactable = left == 0;
        inviteFriends.refreshButton.Text = left == 0 ? "<icon=arrows-clockwise>" : "<icon=arrows-clockwise> " + NumberText.Of(left);
    }

    /// <summary>Switches to the ranking if the first friend appears while the screen slides in. Later, a switch would disturb the player.</summary>
    private void ShowFirstFriend()
    {
        if (tabActiveOnOpen == Ranking || Clock.UnscaledTimeAsDouble > openedAt + SlideSeconds || InviteFriendsController.friendsCount == 0)
            return;
        tabActiveOnOpen = Ranking;
        SwitchTab(Ranking);
    }
}
