/*
 * Draws one tile of the current offer and keeps only a position in it, never the reward itself.
 * Create builds a tile without texts, and Refresh fills or hides it. When the offer changes, the
 * tile shows the old reward until Refresh is called again, while a tap is answered from the offer
 * that is current at that moment.
 */
using System.Collections.Generic;
using Engine;

/// <summary>One reward of the shop's current offer. A tap on a crew member or a skill opens an explanation.</summary>
public sealed class WelcomePackReward : Component
{
    public const float Width = 119f;
    public const float Height = 104f;

    private static readonly Surface glass = Surfaces.Row with { Fill = [Palette.Navy.Fade(0.5f)], Line = Color.White.Fade(0.25f), Lip = Color.Clear };

    /// <summary>Its place in the offer.</summary>
    public int id;

    public Image icon = null!;
    public Label rewardName = null!;
    public Label rewardAmount = null!;
    public Button btn = null!;

    /// <summary>
    /// Empty when no offer is current or its product isn't in the table, so callers need only
    /// compare id with Count.
    /// </summary>
    private static List<WelcomePack.Reward> Offer => WelcomePackConditions.GetActualPack()?.rewards ?? [];

    public static WelcomePackReward Create(Transform parent, int id)
    {
        // Names count from 1: id 0 gives "Reward1".
        Shape face = Pictures.Surface(parent, glass, "Reward" + (char)('1' + id));
        var reward = face.Object.Add<WelcomePackReward>();
        reward.id = id;
        reward.icon = Pictures.Icon(face.Transform, "diamond").Held(Align.Top, 0f, 9f, 44f, 44f);
        reward.rewardAmount = Texts.Add(face.Transform, "", Look.Name, align: Align.Center, name: "Amount").Strip(54f, 22f, 4f, 4f);
        reward.rewardName = Texts.Add(face.Transform, "", Look.Caption, align: Align.Center, name: "Name").Strip(76f, 18f, 4f, 4f);
        reward.btn = face.Object.Add<Button>();
        reward.btn.Clicked += reward.ShowInfoPopup;
        return reward;
    }

    public void Refresh()
    {
        Object.Active = id < Offer.Count;
        // With three rewards, ids 0 to 2 go on and id 3 stops here, already hidden, before
        // Offer[id] would fail.
        if (id >= Offer.Count)
            return;
        btn.Interactable = Offer[id].rewardType is WelcomePack.RewardType.crewMember or WelcomePack.RewardType.booster;
        ShownPrize prize = PackPrizes.Of(Offer[id]);
        icon.Picture = Icons.Get(prize.Icon);
        rewardAmount.Text = "";
        rewardName.Text = prize.Name;
        SetReward(prize.Amount);
    }

    /// <summary>
    /// Replaces only the amount; the next Refresh writes the prize's own amount over it.
    /// </summary>
    public void SetReward(string text) => rewardAmount.Text = text;

    public void ShowInfoPopup()
    {
        if (id < Offer.Count)
            PremiumShopController.instance?.infoPopup.ShowPopup(Offer[id]);
    }
}
