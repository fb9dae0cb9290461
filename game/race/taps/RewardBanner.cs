using Engine;

/// <summary>Announces a prize over the road: from collectibles, the trophy and videos.</summary>
public sealed class RewardBanner : Component
{
    private static readonly Color[] rewardTextColor =
        [Palette.AmberText, Palette.VioletText, Palette.Pink, Palette.MintText, Palette.Ice];

    /// <summary>Seconds that the banner stays: long enough to read the prize.</summary>
    private const float StaySeconds = 1.2f;

    public Praise banner = null!;

    public static RewardBanner Build(Transform parent)
    {
        Praise banner = Praise.Create(parent, "RewardBanner").Held(Align.Center, 0f, 120f, 480f, 60f);
        banner.Label.FontSize = Look.Px(40f);
        var reward = banner.Object.Add<RewardBanner>();
        reward.banner = banner;
        return reward;
    }

    public void Show(string text, int colorId)
    {
        banner.Label.Color = rewardTextColor[int.Clamp(colorId, 0, rewardTextColor.Length - 1)];
        banner.Shout(text, StaySeconds);
    }
}
