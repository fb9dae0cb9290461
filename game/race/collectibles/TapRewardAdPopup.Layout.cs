/*
 * Builds the popup that offers a bonus for a video: rays, icons, text and two buttons, wired to
 * CloseButton and ShowAd. The table of looks gives one icon tile per bonus, and its order must
 * match the numbers of AdRewardType.
 */
using Engine;

public sealed partial class TapRewardAdPopup
{
    /// <summary>By the number of the bonus; the skill's own icon is set with each offer.</summary>
    private static readonly (string Icon, TileColor Color)[] looks =
    [
        ("skill-fuel", TileColor.Mint), ("goal-skill", TileColor.Violet), ("part-engine", TileColor.Mint), ("double", TileColor.Violet), ("skill-sponsor", TileColor.Violet), ("ticket", TileColor.Ice),
    ];

    public static TapRewardAdPopup Build(Transform parent)
    {
        var popup = Make<TapRewardAdPopup>(parent, "tap_offer_title", 400f, 330f);
        Transform inside = popup.frame.Frame.Transform;
        Rays.Create(inside, Palette.Amber.Fade(0.3f)).Held(Align.Top, 0f, -20f, 260f, 260f);
        // All tiles share one place, and SetReward later leaves only the offered one active.
        popup.icons = System.Array.ConvertAll(looks, look => IconTile.Create(inside, look.Icon, look.Color).Held(Align.Top, 0f, 58f, 104f, 104f).Object);
        // Index 4, the tile whose picture changes with the skill on offer.
        popup.skillIconImage = popup.icons[(int)TapRewardController.AdRewardType.ResetRandomSkill].Need<IconTile>();
        popup.RewardText = Texts.Add(inside, "", Look.Section, align: Align.Center).Strip(176f, 60f, 24f, 24f);
        popup.RewardText.Wraps = true;
        popup.watchButton = popup.AddButtons(
            ("TapRewardSkip", "video_no_thanks", ButtonKind.Neutral, popup.CloseButton),
            ("TapRewardWatch", "video_watch", ButtonKind.Main, popup.ShowAd));
        return popup;
    }
}
