using Quorvi.Localization;
using static LiveOpsPrizeType;

/// <summary>How the prizes of events and invitations look.</summary>
public static class LiveOpsRewardsSO
{
    public static ShownPrize ToPrize(LiveOpsPrizeType type, double amount, int subId)
    {
        int n = (int)amount;
        return type switch
        {
            Hard => ShownPrize.Of(UnitType.Premium, amount),
            Collector => ShownPrize.Of(UnitType.Collect, amount),
            guild_coin => ShownPrize.Of(UnitType.Guild, amount),
            ascend => ShownPrize.Of(UnitType.Ascend, amount),
            key => PackPrizes.Perk(PerkType.CarChange, n),
            Cash_case => PackPrizes.Perk(PerkType.Soft, n),
            card_random => ShownPrize.Things("goal-cards", "prize_card_any", n),
            >= Card_random_common and <= Card_random_mythic => ChallengeReward.Card((CardType)(type - Card_random_common), n),
            >= Card_common and <= Card_mythic => ChallengeReward.Card((CardType)(type - Card_common), n),
            >= Blueprint_random and <= Blueprint_tier5 => ShownPrize.Blueprints(n),
            Blueprint_carId => ShownPrize.Blueprints(n, CarContainer.Instance.TitleOf(subId)) with { Portrait = SkinsSO.Instance.GetCarSprite(subId, 0) },
            >= Booster_bronze and <= Booster_diamond => ShownPrize.Box((BoxType)(type - Booster_bronze), n),
            Garage_blueprint => ShownPrize.GarageBlueprints(n),
            Bonus_collect => Named("ticket", "prize_bonus_collect", n),
            Bonus_performance => new ShownPrize("goal-power", LocalizationManager.GetText("prize_bonus_power"), PercentText.Of("+" + NumberText.Of(amount))),
            _ => Named("gift-box", "prize_none", n),
        };
    }

    private static ShownPrize Named(string icon, string textId, int amount) => new(icon, LocalizationManager.GetText(textId), ShownPrize.Times(amount));
}
