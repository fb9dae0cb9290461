/*
 * Shows the bonus that TapRewardController has drawn and lets the player accept it for a video or
 * refuse it. Show reads the offer from the controller, so it must be drawn before. ShowAd starts
 * the routine PlayVideo, which waits, checks that a video is ready and either plays it or shows a
 * notice; in both cases the popup closes. The bonus is paid later, when the VideoWatch calls
 * AfterRewardedVideo.
 */
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>Offers the bonus of a collectible for a video.</summary>
public sealed class TapRewardAdPopup : Popup
{
    /// <summary>One icon for each type of bonus.</summary>
    public SceneObject[] icons = [];
    public IconTile skillIconImage = null!;
    public Label RewardText = null!;
    public ActionButton watchButton = null!;
    public AdNotLoadedPopup adNotLoadedPopup = null!;

    private readonly VideoWatch video;
    /// <summary>
    /// False once a video has been started. Until Show sets it again, PlayVideo only closes the
    /// popup, so one offer can't play two videos.
    /// </summary>
    private bool canTap = true;

    /// <summary>The icons in the order of <see cref="TapRewardController.AdRewardType"/>.</summary>
    private static readonly (string Icon, TileColor Color)[] looks =
    [
        ("skill-fuel", TileColor.Mint), ("goal-skill", TileColor.Violet), ("part-engine", TileColor.Mint), ("double", TileColor.Violet), ("skill-sponsor", TileColor.Violet), ("ticket", TileColor.Ice),
    ];

    public static TapRewardAdPopup Build(Transform parent)
    {
        var popup = Make<TapRewardAdPopup>(parent, "tap_offer_title", 400f, 330f);
        Transform inside = popup.frame.Frame.Transform;
        Rays.Create(inside, Palette.Amber.Fade(0.3f)).Held(Align.Top, 0f, -20f, 260f, 260f);
        popup.icons = System.Array.ConvertAll(looks, look => IconTile.Create(inside, look.Icon, look.Color).Held(Align.Top, 0f, 58f, 104f, 104f).Object);
        popup.skillIconImage = popup.icons[(int)TapRewardController.AdRewardType.ResetRandomSkill].Need<IconTile>();
        popup.RewardText = Texts.Add(inside, "", Look.Section, align: Align.Center).Strip(176f, 60f, 24f, 24f).Wrapped();
        popup.watchButton = popup.AddButtons(
            ("TapRewardSkip", "video_no_thanks", ButtonKind.Neutral, popup.CloseButton),
            ("TapRewardWatch", "video_watch", ButtonKind.Main, popup.ShowAd));
        return popup;
    }

    /// <summary>
    /// The callback is an instance method, which a field initializer can't refer to, so the watch
    /// is created here.
    /// </summary>
    public TapRewardAdPopup() => video = new VideoWatch(AfterRewardedVideo);

    public void Show()
    {
        Open();
        SetReward();
        canTap = true;
        GameController.Instance.offlineAds = true;
    }

    /// <summary>Called by the button that plays the video.</summary>
    public void ShowAd()
    {
        TapRewardController.AdRewardType offer = TapRewardController.instance!.adRewardType;
        Events.Log("tap_reward_ad", "tap_reward_type", offer.ToString(), isOneTimeEvent: false);
        if (offer == TapRewardController.AdRewardType.DoubleCashAd && GameController.Instance.bonuCashIsActive)
            Events.Log("ads_cash_x4", isOneTimeEvent: false);
        StartRoutine(PlayVideo());
    }

    /// <summary>Called by the button that refuses the offer.</summary>
    public void CloseButton()
    {
        Events.Log("tap_reward_skip", isOneTimeEvent: false);
        Close();
    }

    public override void Close()
    {
        // If Leave refuses, nothing below may run: the waiting state and the routine stay as they
        // are.
        if (!Leave())
            return;
        // The back button is released only if this popup is waiting, because PlayVideo blocks it
        // together with the button.
        if (watchButton.IsWaiting)
            watchButton.IsWaiting = GUIController.instance.blockBackButton = false;
        // Ends a PlayVideo that is still waiting, so that no video starts after the player has
        // left.
        StopAllRoutines();
    }

    private void SetReward()
    {
        TapRewardController offer = TapRewardController.instance!;
        int type = (int)offer.adRewardType;
        // Only a reset with a drawn skill names that skill and shows its icon. Other offers put
        // their duration into the text, or an empty string if they have none.
        if (offer is { adRewardType: TapRewardController.AdRewardType.ResetRandomSkill, SkillToReset: { } skill })
        {
            skillIconImage.SetIcon(SpriteHolder.instance.GetSkillIcon(skill));
            RewardText.Text = LocalizationManager.GetText("tap_reward_ad_description_0", TapRewardController.SkillTitle(skill));
        }
        else
        {
            RewardText.Text = LocalizationManager.GetText(
                TapRewardController.AdTextId(offer.adRewardType), offer.AdRewardParameter?.ToString(CultureInfo.CurrentCulture) ?? "");
        }
        for (int i = 0; i < icons.Length; i++)
            icons[i].Active = i == type;
    }

    private IEnumerator<Wait> PlayVideo()
    {
        if (!canTap)
        {
            Close();
            yield break;
        }
        // Shows the waiting state and blocks the back button during the wait. Each way out of the
        // routine goes through Close, which undoes both.
        watchButton.IsWaiting = GUIController.instance.blockBackButton = true;
        yield return VideoWatch.Arrival;
        // Asked only after the wait, because a video may have become ready in the meantime.
        if (AdManager.Instance.IsRewardedVideoReady())
        {
            canTap = false;
            video.Start(RewardText.Text);
            AdManager.Instance.ShowRewardedVideo();
            Close();
            yield break;
        }
        adNotLoadedPopup.Show();
        // Close stops this routine, but an iterator runs on to its next yield or its end, so the
        // line below is still reached.
        Close();
        adNotLoadedPopup.StayAlone();
    }

    /// <summary>Pays after the video.</summary>
    private void AfterRewardedVideo()
    {
        Close();
        // Without a controller nothing is paid.
        TapRewardController.instance?.AddAdReward();
    }
}
