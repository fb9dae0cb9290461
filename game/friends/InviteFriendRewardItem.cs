/*
 * Shows one prize as a tile and pays it out when the player claims it. Create builds the fixed
 * parts and leaves the changing ones empty, so Refresh has to run before the tile is complete. The
 * state comes from a saved flag, the shared count of invited players and the prize itself;
 * canClaimReward combines them for the button, the payment and the badge of
 * InviteFriendsController.
 */
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>One of the prizes for invitations: how many friends it needs, what it gives, and how many friends are missing.</summary>
public sealed class InviteFriendRewardItem : Component
{
    private const float Width = 122f;
    /// <summary>
    /// Four tiles and three gaps take 4 * 122 + 3 * 9.3 = 515.9, which just fits the row's width of
    /// 516. A change to either number has to keep that sum.
    /// </summary>
    private const float Gap = 9.3f;

    private Shape face = null!;
    private Label textInvites = null!;
    private Label state = null!;
    private ActionButton button = null!;
    private Image imageReward = null!;
    private Label textReward = null!;
    private int id;
    private ViralPrize reward = null!;
    private Saved<bool> claimed = null!;

    /// <summary>
    /// A prize without a known type can't be claimed, however many friends have come, because there
    /// is nothing to pay out.
    /// </summary>
    public bool canClaimReward => !claimed.Value && InviteFriendsController.invitedPlayersCount >= reward.invites && reward.prizeTypeEnum != null;

    public static InviteFriendRewardItem Create(Transform parent, ViralPrize reward, int id, int column)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, "Step" + (id + 1)).At(column * (Width + Gap), 0f, Width, 142f);
        var item = face.Object.Add<InviteFriendRewardItem>();
        item.face = face;
        item.reward = reward;
        item.id = id;
        // The key holds the number of invites, not the position, so claims survive a new order of
        // the prizes. A prize whose number of invites changes counts as unclaimed, and two prizes
        // with the same number would share one flag.
        item.claimed = new Saved<bool>("viralClaimed_" + reward.invites.ToString(CultureInfo.InvariantCulture), false);
        item.textInvites = Texts.Add(face.Transform, "<icon=users> " + NumberText.Of(reward.invites), Look.Body, align: Align.Center, name: "Invites").Strip(9f, 20f, 6f, 6f);
        item.imageReward = Pictures.Icon(face.Transform, "gift-box").Held(Align.Top, 0f, 33f, 42f, 42f);
        item.textReward = Texts.Add(face.Transform, "", Look.Body, align: Align.Center, name: "Amount").Strip(79f, 21f, 6f, 6f);
        item.state = Texts.Add(face.Transform, "", Look.Second, Palette.Text2, Align.Center, "State").Strip(107f, 20f, 4f, 4f);
        item.button = ActionButton.Create(face.Transform, "FriendsClaim" + (id + 1), "", ButtonKind.Step, Look.Body).LowerStrip(9f, 34f, 8f, 8f);
        item.button.Clicked += item.ClaimReward;
        if (reward.infoPopupTranslation.Length > 0)
        {
            ActionButton info = ActionButton.Create(face.Transform, "FriendsInfo" + (id + 1), "<icon=info>", size: Look.Section).Held(Align.TopRight, 6f, 38f, 32f, 32f);
            info.Label.Filling(2f, 1f, 2f, 2f);
            info.Clicked += item.ButtonShowInfoPopup;
        }
        return item;
    }

    /// <summary>Explains a prize whose description has no room on the tile.</summary>
    public void ButtonShowInfoPopup() =>
        GUIController.instance.ShowInfoPopup(reward.infoPopupTranslation, null, NumberText.Of(reward.prizeAmount));

    /// <summary>Marks the prize as claimed, pays it, and saves both together. The animation starts after that.</summary>
    public void ClaimReward()
    {
        // The state is checked again at the click, so a second call after the flag is set pays
        // nothing. The pattern also gives the type as a value that isn't null.
        if (!canClaimReward || reward.prizeTypeEnum is not { } type)
            return;
        Events.Log("viral_mile" + (id + 1).ToString(CultureInfo.InvariantCulture), isOneTimeEvent: false);
        claimed.Value = true;
        LiveOpsRewardsSO.ClaimReward(type, reward.prizeAmount, reward.prizeSubId);
        PlayerPrefsController.SaveAll();
        Sounds.Play("claim");
        PrizeFlight.Fly(LiveOpsRewardsSO.ToPrize(type, reward.prizeAmount, reward.prizeSubId), this);
        // Goes through the controller, because the badge and the other tiles have to follow too,
        // not only this one.
        GUIController.instance.friends?.inviteFriends.RefreshPrizes();
    }

    public void Refresh()
    {
        bool isDone = claimed.Value;
        bool isReady = canClaimReward;
        // Zero or less means that enough friends have come: with 5 needed and 7 invited it is -2,
        // and the number of invites turns mint.
        int missing = reward.invites - InviteFriendsController.invitedPlayersCount;
        // Without a known type the tile keeps the gift box and the empty amount from Create.
        if (reward.prizeTypeEnum is { } type)
        {
            ShownPrize prize = LiveOpsRewardsSO.ToPrize(type, reward.prizeAmount, reward.prizeSubId);
            imageReward.Picture = Icons.Get(prize.Icon);
            imageReward.Color = Color.White.Fade(isDone ? 0.45f : 1f);
            NameTag.On(imageReward, prize.Name);
            // Some prizes have no amount to show, so their name takes its place.
            textReward.Text = prize.Amount.Length > 0 ? prize.Amount : prize.Name;
        }
        face.Surface = isReady ? Surfaces.ReadyRow : Surfaces.Row;
        textInvites.Color = missing <= 0 ? Palette.MintText : Palette.Text2;
        button.Object.Active = isReady;
        button.Text = LocalizationManager.GetText("friends_claim");
        // The button and this text share the lower part of the tile, so exactly one of them is
        // visible.
        state.Object.Active = !isReady;
        state.Color = isDone ? Palette.MintText : Palette.Text2;
        state.Text = isDone
            ? "<icon=check-circle> " + LocalizationManager.GetText("friends_claimed")
            : "<icon=lock-simple> " + LocalizationManager.GetText("friends_to_go", NumberText.Of(missing));
    }
}
