using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The player's invitation, and the prizes for inviting friends.</summary>
public sealed partial class InviteFriendsController : Component
{
    private const string FriendsKey = "friendsCount";

    private static readonly Saved<int> invited = new("invitedPlayersCount", 0);
    private static ViralSteps? steps;

    public ActionButton shareButton = null!;
    public ActionButton refreshButton = null!;
    public Label titleText = null!;
    public Label lineText = null!;
    public TextField linkField = null!;
    public Spinner loadingWheel = null!;

    private readonly List<InviteFriendRewardItem> spawnedRewardItems = [];
    private Image carPicture = null!;
    private Badge? news;

    public static ViralSteps viralSteps => steps ??= ViralSteps.Read(FirebaseRemoteHelper.ViralConfig);

    /// <summary>The number of friends who have accepted the player's invitation. New ones count for the day's quests.</summary>
    public static int invitedPlayersCount
    {
        get => invited.Value;
        set
        {
            if (value > invited.Value)
                DailyChallengeController.AddProgress(ChallengeType.invite_friend, value - invited.Value);
            invited.Value = value;
        }
    }

    public static int friendsCount
    {
        get => Settings.GetInt(FriendsKey);
        set => Settings.SetInt(FriendsKey, value);
    }

    public static bool canInviteMoreFriends => friendsCount < viralSteps.maxFriendsCount;

    /// <summary>Sets the badge that shows how many prizes wait. It is on the button that opens this screen.</summary>
    public void ShowNewsAt(Badge badge)
    {
        news = badge;
        RefreshPrizes();
    }

    public void RefreshPrizes()
    {
        titleText.Text = LocalizationManager.GetText("friends_on_board", NumberText.Of(invitedPlayersCount));
        lineText.Text = LocalizationManager.GetText("friends_send_line");
        foreach (InviteFriendRewardItem item in spawnedRewardItems)
            item.Refresh();
        news?.Count = spawnedRewardItems.Count(static item => item.canClaimReward);
    }

    /// <summary>
    /// Fetches how many friends have accepted the invitation. Does nothing while <see cref="FriendsController.canRefresh"/> is false.
    /// </summary>
    public void RefreshInvitedPlayers()
    {
        if (!FriendsController.canRefresh)
            return;
        if (NoInternetPopup.TellIfOffline())
            return;
        FriendsController.StartRefreshCooldown();
        SetLoading(true);
        CountInvitedPlayers();
    }

    /// <summary>Fetches how many friends have accepted the invitation. Also called after a login, so that the player sees new friends.</summary>
    public void CountInvitedPlayers()
    {
        string? player = PlayFabAuthentication.PlayFabId;
        FirebaseDynamicLinksHelper.GetCurrentUser(Take, _ => SetLoading(false));

        void Take(FirebaseUserData record)
        {
            // Another player may have signed in since.
            if (player != PlayFabAuthentication.PlayFabId)
                return;
            invitedPlayersCount = record.invitedUsersCount;
            friendsCount = record.friendList.Count;
            if (!Life.Alive(this))
                return;
            SetLoading(false);
            RefreshPrizes();
        }
    }

    public void SetLoading(bool loading) => loadingWheel.Object.Active = loading;

    public void ShareLinkButton()
    {
        Events.Log("ask_tap", isOneTimeEvent: false);
        if (NoInternetPopup.TellIfOffline())
            return;
        if (canInviteMoreFriends)
            GenerateDynamicLink();
        else
            GUIController.instance.ShowInfoPopup("popup_friend_full", GenerateDynamicLink);
    }

    /// <summary>Called when the player confirms a friend's link in the text field.</summary>
    public void TakeLink()
    {
        if (linkField.Text.Trim().Length > 0 && Take(linkField.Text))
            linkField.Text = "";
    }

    /// <summary>Takes a friend's link, and tells the player whether it looks like an invitation.</summary>
    public static bool Take(string link)
    {
        bool isGood = FirebaseDynamicLinksHelper.DynamicLinkReceived(link);
        Notice.Show(isGood ? "users" : "warning", isGood ? TileColor.Mint : TileColor.Coral, isGood ? "friends_link_good" : "friends_link_bad", isGood ? "friends_link_good_line" : "friends_link_bad_line");
        return isGood;
    }

    protected override void OnEnabled()
    {
        if (titleText == null)
            return;
        carPicture.Picture = SpriteHolder.instance.GetCarIcon(CarManager.Instance.GetCurrentCarID());
        RefreshPrizes();
        RefreshInvitedPlayers();
    }

    private static void GenerateDynamicLink() => FirebaseDynamicLinksHelper.GetDynamicLink(
        link => SharePlugin.Share(null, LocalizationManager.GetText("viral_message_title"), LocalizationManager.GetText("viral_message") + " " + link, null, false),
        static _ => GUIController.instance.noInternetPopup.Show());
}
