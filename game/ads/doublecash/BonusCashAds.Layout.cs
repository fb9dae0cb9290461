/*
 * Builds the shop row for doubled cash and hands its button, texts and crown to the component,
 * whose refresh methods later change them.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class BonusCashAds
{
    private const float Height = 76f;

    /// <summary>Creates the row for the shop's shelf. It is 516 wide, in the units of <see cref="Look.Px(float)"/>.</summary>
    public static BonusCashAds Build(Transform parent)
    {
        ListRow row = ListRow.Create(parent, "cash", TileColor.Blue, "", "", Height);
        row.Name.Localize("premium_cash_video_title");
        BonusCashAds offer = row.Object.Add<BonusCashAds>();
        offer.button = row.AddAction("", ButtonKind.Main, 112f, "DoubleCash");
        offer.button.Clicked += offer.ShowAd;
        // This is the text for when no doubled cash is running; ShowTimeLeft replaces it with the
        // remaining time.
        offer.timeLeft = row.Line.At(84f, 32f, 300f, 18f).Localize("premium_cash_video_description_inactive");
        row.Name.At(84f, 10f, 300f, 22f);
        // The three texts are stacked without overlapping: 10 to 32, 32 to 50 and 50 to 68, within
        // the height of 76. The two empty arguments hold the places of the counts until
        // RefreshCooldown supplies them.
        offer.adsLeft = Texts.Add(row.Transform, "", Look.Second, Palette.Text2, name: "VideosLeft").At(84f, 50f, 300f, 18f).Localize("swipe_ads_left", "", "");
        offer.nextSubBonusImage = Pictures.Icon(row.Transform, "crown", Palette.AmberText, "FreeWithSubscription").Held(Align.TopRight, 6f, -8f, 24f, 24f).Object;
        offer.nextSubBonusImage.Add<OpenSubscriptionsButton>();
        return offer;
    }
}
