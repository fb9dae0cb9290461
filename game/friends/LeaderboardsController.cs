/*
 * Fills a scroll list with one row for the player and one for each fetched friend, ranked by
 * stage. Build creates the child objects, and enabling the board starts a fetch when the cooldown
 * allows it or no rows exist yet. Each reply ends in ShowList, which replaces the rows using the
 * friends list kept from the last usable answer.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The ranking of the player and their friends, by league and division.</summary>
public sealed class LeaderboardsController : Component
{
    private readonly List<FriendElement> elements = [];
    /// <summary>
    /// A reply that reports no friends empties this; any other failure leaves it as it was.
    /// </summary>
    private List<FirebaseUserData> friends = [];
    private Transform listParent = null!;
    private Spinner loadingWheel = null!;
    private Label alone = null!;

    public static LeaderboardsController Build(Transform parent)
    {
        var board = parent.Object.Add<LeaderboardsController>();
        NightHills.Create(parent);
        board.listParent = ScrollList.Create(parent, 8f, top: 0f).Content!;
        board.loadingWheel = SceneObject.Ui("Loading", parent).Add<Spinner>().Held(Align.Center, 0f, 0f, 44f, 44f);
        board.alone = Texts.Add(parent, "", Look.Body, Palette.Text2, Align.Center, "Alone").Held(Align.Center, 0f, 0f, 400f, 90f).Wrapped();
        return board;
    }

    /// <summary>Sorts by league and then by division, the highest first.</summary>
    internal static int FriendComparer(FirebaseUserData x, FirebaseUserData y) => Place(y).CompareTo(Place(x));

    /// <summary>
    /// Tuples compare item by item, so the division counts only within the same league: (2, 1)
    /// ranks above (1, 5).
    /// </summary>
    private static (int League, int Division) Place(FirebaseUserData friend)
    {
        League league = League.Of(friend.maxStage);
        return (league.Index, league.Division);
    }

    protected override void OnEnabled()
    {
        // The null check skips an enable that comes before Build has assigned the list. An empty
        // board fetches even during the cooldown.
        if (listParent != null && (FriendsController.canRefreshFriends || elements.Count == 0))
            CreateList();
    }

    private void CreateList()
    {
        // Started before the offline check, so an attempt without a connection uses up the
        // cooldown too.
        FriendsController.StartRefreshFriendsCooldown();
        if (NoInternetPopup.TellIfOffline())
            return;
        // Turned on only past the offline check, because ShowList, called by the replies, is what
        // turns it off.
        loadingWheel.Object.Active = true;
        FirebaseDynamicLinksHelper.GetFriendsList(
            found =>
            {
                InviteFriendsController.friendsCount = found.Count;
                friends = found;
                ShowList();
            },
            message =>
            {
                if (message != FirebaseDynamicLinksHelper.NoFriends)
                {
                    // Fetching failed: keep the friends that were fetched last.
                    ShowList("connection_toserver_fail");
                    return;
                }
                friends = [];
                ShowList();
            });
    }

    /// <param name="aloneId">The id of the text for a player who is alone in the list.</param>
    private void ShowList(string aloneId = "friends_alone")
    {
        // The reply arrives later, when the board may already be destroyed.
        if (!Life.Alive(this))
            return;
        loadingWheel.Object.Active = false;
        foreach (FriendElement element in elements)
            element.Object.Destroy();
        elements.Clear();
        FirebaseUserData own = FirebaseUserData.OfPlayer();
        List<FirebaseUserData> all = [own, .. friends];
        all.Sort(FriendComparer);
        for (int i = 0; i < all.Count; i++)
            elements.Add(FriendElement.Create(listParent, all[i], i + 1, isOwn: all[i] == own));
        // Depends on the friends and not on the rows, since the player's own row is always there.
        // After a failed fetch the message therefore shows only if no friends are kept.
        alone.Object.Active = friends.Count == 0;
        alone.Text = LocalizationManager.GetText(aloneId);
    }
}
