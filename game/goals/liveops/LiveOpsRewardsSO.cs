/*
 * Describes each type of prize once, as a Payout that holds both its look and the action that pays
 * it. ToPrize and ClaimReward build the same payout from the same arguments, and then one calls
 * Show and the other Pay, so a card and its payment can't drift apart. LiveOpsProgress calls
 * ClaimReward after it has saved the claim, and LiveOpsStep calls ToPrize for its card and for the
 * flight of the prize. Nothing is stored between calls.
 */
using Quorvi.Localization;
using static LiveOpsPrizeType;

/// <summary>The prizes of events and invitations: how they look, and what pays them.</summary>
public static class LiveOpsRewardsSO
{
    /// <summary>
    /// Builds a payout only to show it; the action that pays is not called.
    /// </summary>
    public static ShownPrize ToPrize(LiveOpsPrizeType type, double amount, int subId) => ToPayout(type, amount, subId).Show();

    /// <summary>
    /// Pays on every call. Whether a prize was already claimed is for the caller to check, as
    /// LiveOpsProgress.Claim does.
    /// </summary>
    public static void ClaimReward(LiveOpsPrizeType type, double amount, int subId) => ToPayout(type, amount, subId).Pay();

    /// <summary>The number of cards, boxes and other things is rounded down.</summary>
    /// <param name="subId">For some types, the id of the car, or of the card within its rarity.</param>
    private static Payout ToPayout(LiveOpsPrizeType type, double amount, int subId)
    {
        // 2.9 gives 2. The Payout.Amount prizes and Bonus_performance take the amount with its
        // fraction instead.
        int n = (int)amount;
        // The cases with ranges subtract the first type of the range, so the type right after
        // Card_random_common becomes CardType 1. The order of LiveOpsPrizeType must therefore
        // match CardType and BoxType. A type without a case is shown as a gift box and pays
        // nothing.
        return type switch
        {
            Hard => Payout.Amount(UnitType.Premium, amount),
            Collector => Payout.Amount(UnitType.Collect, amount),
            guild_coin => Payout.Amount(UnitType.Guild, amount),
            ascend => Payout.Amount(UnitType.Ascend, amount),
            key => Payout.Perks(PerkType.CarChange, n),
            Cash_case => Payout.Perks(PerkType.Soft, n),
            card_random => new(() => ShownPrize.Things("goal-cards", "prize_card_any", n), () => GameController.Instance.AddRandomCards(BoxType.Diamond, n)),
            >= Card_random_common and <= Card_random_mythic => RandomCards((CardType)(type - Card_random_common), n),
            >= Card_common and <= Card_mythic => Cards((CardType)(type - Card_common), subId, n),
            >= Blueprint_random and <= Blueprint_tier5 =>
                new(() => ShownPrize.Blueprints(n), () => CarBlueprintsController.Instance.AddCarBlueprints(type - Blueprint_random, n)),
            Blueprint_carId => new(
                () => ShownPrize.Blueprints(n, CarContainer.Instance.TitleOf(subId)) with { Portrait = SkinsSO.Instance.GetCarSprite(subId, 0) },
                () => CarBlueprintsController.Instance.AddSpecificCarBlueprints(subId, n)),
            >= Booster_bronze and <= Booster_diamond => Payout.Boxes((BoxType)(type - Booster_bronze), n),
            Garage_blueprint => Payout.GarageBlueprints(n),
            Bonus_collect => new(() => Named("ticket", "prize_bonus_collect", n), () => BonusController.Instance.AddCollectBonus(n)),
            Bonus_performance => new(
                () => new ShownPrize("goal-power", LocalizationManager.GetText("prize_bonus_power"), PercentText.Of("+" + NumberText.Of(amount))),
                () => BonusController.Instance.AddPerformanceBonus((float)amount)),
            _ => new(() => Named("gift-box", "prize_none", n), static () => { }),
        };
    }

    /// <summary>
    /// Both lambdas use the same rarity and count, so the number shown is the number asked for when
    /// it is paid.
    /// </summary>
    private static Payout RandomCards(CardType rarity, int count) =>
        new(() => PackPrizes.Cards(rarity, count), () => GameController.Instance.AddRandomCardsByRarity(rarity, count));

    /// <summary>Copies of one card. There is no box for mythic cards, so they come in a diamond box.</summary>
    private static Payout Cards(CardType rarity, int id, int count) => new(
        () => PackPrizes.Cards(rarity, count),
        () => GameController.Instance.AddCardId(rarity == CardType.Mythic ? BoxType.Diamond : (BoxType)(int)rarity, rarity, id, count));

    /// <summary>
    /// The text is looked up when the prize is shown, not when the payout is built.
    /// </summary>
    private static ShownPrize Named(string icon, string textId, int amount) => new(icon, LocalizationManager.GetText(textId), ShownPrize.Times(amount));
}
