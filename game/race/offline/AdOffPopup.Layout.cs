using System;
using System.Numerics;
using Engine;
using Quorvi.Localization;

public sealed partial class AdOffPopup
{
    private const int Coins = 16;
    private const double CountSeconds = 0.9;
    private const double CoinDelay = 0.05;

    /// <summary>The heap of coins: the middle (x, y) and the size (z) of each, from the rear to the front.</summary>
    private static readonly Vector3[] heap =
    [
        new(-98f, 54f, 40f), new(95f, 55f, 40f), new(-59f, 39f, 48f), new(56f, 38f, 48f), new(-30f, 66f, 44f), new(30f, 68f, 44f),
        new(-77f, 76f, 36f), new(77f, 78f, 36f), new(0f, 84f, 42f), new(0f, 30f, 62f),
    ];

    private readonly Image[] heapCoins = new Image[heap.Length];
    private TMProLocalizedLabel awayText = null!;
    private Tween? counting;

    public static new AdOffPopup Build(Transform parent)
    {
        var popup = Make<AdOffPopup>(parent, "welcome_title", 427f, 447f);
        Rays rays = Rays.Create(popup.Transform, Palette.AmberText.Fade(0.5f)).Held(Align.Center, 0f, 190f, 620f, 620f);
        rays.Transform.SiblingIndex = popup.frame.Frame.Transform.SiblingIndex;
        Transform inside = popup.frame.Frame.Transform;
        popup.awayText = Texts.Add(inside, "", Look.Name, align: Align.Center, name: "Away").Strip(42f, 26f, 20f, 20f).Localize("welcome_away", "");
        for (int i = 0; i < heap.Length; i++)
            popup.heapCoins[i] = Pictures.Icon(inside, "cash").Held(Align.Top, heap[i].X, 96f + heap[i].Y - (heap[i].Z / 2f), heap[i].Z, heap[i].Z);
        popup.rewardText = Texts.Add(inside, "", Look.Reward, align: Align.Center, name: "Amount").Strip(216f, 64f, 16f, 16f);
        Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Center).Strip(280f, 22f, 20f, 20f).Localize("welcome_earned");
        popup.AddOfferButtons("welcome_collect", popup.Collect, bottom: 67f);
        Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center).LowerStrip(26f, 22f, 20f, 20f).Localize("welcome_no_limit");
        return popup;
    }

    /// <summary>Lets the coins appear one after the other, and the amount count up from 0.</summary>
    private void CountUp()
    {
        for (int i = 0; i < heapCoins.Length; i++)
        {
            Image coin = heapCoins[i];
            Tween.Run(coin, 0.3, t => Motion.Scale(coin, t), Ease.OutBack, delay: 0.1 + (i * CoinDelay));
        }
        counting?.Stop();
        counting = Tween.Run(this, CountSeconds, ShowAmount, Ease.OutCubic, done: () => Motion.Swell(rewardText, 0.08f));
    }

    private void ShowAmount(float share) => rewardText.Text = "+" + (share < 1f ? Offer * Math.Round(share, 4) : Offer).GetAmount();
}
