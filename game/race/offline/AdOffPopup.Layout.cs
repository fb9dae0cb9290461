/*
 * Builds the window that greets a returning player and counts its amount up. Build leaves the away
 * time and the amount empty, and SetReward fills them later and starts CountUp. ShowAmount writes
 * the amount, both for the steps of the count and for UpdateReward while no count runs.
 */
using System;
using Engine;
using Quorvi.Localization;

public sealed partial class AdOffPopup
{
    private const int Coins = 16;
    private const double CountSeconds = 1.2;

    private Homecoming homecoming = null!;
    private TMProLocalizedLabel awayText = null!;
    private Tween? counting;

    public static new AdOffPopup Build(Transform parent)
    {
        var popup = Make<AdOffPopup>(parent, "welcome_title", 427f, 447f);
        Rays rays = Rays.Create(popup.Transform, Palette.AmberText.Fade(0.5f)).Held(Align.Center, 0f, 190f, 620f, 620f);
        rays.Transform.SiblingIndex = popup.frame.Frame.Transform.SiblingIndex;
        Transform inside = popup.frame.Frame.Transform;
        popup.homecoming = Homecoming.Create(inside);
        popup.awayText = Texts.Add(inside, "", Look.Name, align: Align.Center, name: "Away").Strip(42f, 26f, 20f, 20f).Localize("welcome_away", "");
        popup.rewardText = Texts.Add(inside, "", Look.Reward, align: Align.Center, name: "Amount").Strip(216f, 64f, 16f, 16f);
        Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Center).Strip(280f, 22f, 20f, 20f).Localize("welcome_earned");
        popup.AddOfferButtons("welcome_collect", popup.Collect, bottom: 67f);
        Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center).LowerStrip(26f, 22f, 20f, 20f).Localize("welcome_no_limit");
        return popup;
    }

    /// <summary>Lets the car come home, and the amount count up from 0.</summary>
    private void CountUp()
    {
        homecoming.Play(CountSeconds);
        // SetReward runs again when an absence is added to the open popup, and two counts would
        // write to the same label.
        counting?.Stop();
        counting = Tween.Run(this, CountSeconds, ShowAmount, Ease.OutCubic, done: () => Motion.Swell(rewardText, 0.08f));
    }

    /// <summary>
    /// Offer is read at each call, so a multiplier that rises during the count is included. An
    /// offer of 1000 gives 500 at share 0.5.
    /// </summary>
    private void ShowAmount(float share) => rewardText.Text = "+" + (share < 1f ? Offer * Math.Round(share, 4) : Offer).GetAmount();
}
