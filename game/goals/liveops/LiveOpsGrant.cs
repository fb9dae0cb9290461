/*
 * Turns a prize type, an amount and a sub id into one change: an addition to a wallet balance, or
 * a call that adds perks, cards, blueprints, boxes or bonuses. It is a single switch that keeps no
 * state of its own. Types that lie side by side in LiveOpsPrizeType share a case and are told
 * apart by their distance from the first of them, so the order of that enum decides what is paid.
 */
using static LiveOpsPrizeType;

/// <summary>Pays the prizes of events and invitations.</summary>
public static class LiveOpsGrant
{
    /// <summary>
    /// Indexed by a type's distance from Card_common, so it needs an entry for each type up to
    /// Card_mythic. Indexes 3 and 4 both give the diamond box.
    /// </summary>
    private static readonly BoxType[] boxOfRarity = [BoxType.Iron, BoxType.Steel, BoxType.Golden, BoxType.Diamond, BoxType.Diamond];

    /// <summary>Pays a prize. The number of cards or boxes is rounded down.</summary>
    /// <param name="prizeSubId">For some types, the id of the car, or of the card within its rarity.</param>
    public static void ClaimReward(LiveOpsPrizeType prizeTypeEnum, double prizeAmount, int prizeSubId)
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        GameController game = GameController.Instance;
        // Drops the fraction: 2.9 gives 2, and 0.9 gives 0. The wallet balances and
        // Bonus_performance use prizeAmount itself and keep it.
        int n = (int)prizeAmount;
        // A type without a case falls through and pays nothing.
        switch (prizeTypeEnum)
        {
            case Hard:
                wallet.PremiumAmount += prizeAmount;
                break;
            case Collector:
                wallet.CollectAmount += prizeAmount;
                break;
            case guild_coin:
                wallet.GuildAmount += prizeAmount;
                break;
            case ascend:
                wallet.AscendAmount += prizeAmount;
                break;
            case key:
                PerkManager.Instance.Add(PerkType.CarChange, n);
                break;
            case Cash_case:
                PerkManager.Instance.Add(PerkType.Soft, n);
                break;
            case card_random:
                game.AddRandomCards(BoxType.Diamond, n);
                break;
            case >= Card_random_common and <= Card_random_mythic:
                game.AddRandomCardsByRarity((CardType)(prizeTypeEnum - Card_random_common), n);
                break;
            case >= Card_common and <= Card_mythic:
                int rarity = prizeTypeEnum - Card_common;
                game.AddCardId(boxOfRarity[rarity], (CardType)rarity, prizeSubId, n);
                break;
            // The distance is passed on as it is: 0 for Blueprint_random, and higher numbers up to
            // Blueprint_tier5.
            case >= Blueprint_random and <= Blueprint_tier5:
                CarBlueprintsController.Instance.AddCarBlueprints(prizeTypeEnum - Blueprint_random, n);
                break;
            case Blueprint_carId:
                CarBlueprintsController.Instance.AddSpecificCarBlueprints(prizeSubId, n);
                break;
            case >= Booster_bronze and <= Booster_diamond:
                game.RotateCarsds((BoxType)(prizeTypeEnum - Booster_bronze), true, n);
                break;
            case Garage_blueprint:
                GarageManager.Instance.AddBlueprints(n);
                break;
            case Bonus_collect:
                BonusController.Instance.AddCollectBonus(n);
                break;
            case Bonus_performance:
                BonusController.Instance.AddPerformanceBonus((float)prizeAmount);
                break;
        }
    }
}
