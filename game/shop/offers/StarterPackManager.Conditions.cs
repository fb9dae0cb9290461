/*
 * Decides whether an offer may appear now. TryShowPack asks CheckConditions, which joins small
 * tests that must all hold; most of them pass at once when their field is 0. Waits within the
 * session compare timeCount, which Looking raises about once a second, while waits after an ascend
 * or a purchase compare dates with the server's clock through HasPassed. TryShowAscendStarterPack
 * skips most of this and uses only the budget and ascend point tests.
 */
using System;

/// <content>The conditions under which an offer appears.</content>
public sealed partial class StarterPackManager
{
    /// <summary>
    /// An active offer button blocks every further offer, so a running one isn't replaced from
    /// here. The list of bought offers isn't consulted; TryShowPack does that itself.
    /// </summary>
    public static bool CheckConditions(StarterPackData offer, int index) =>
        SessionNumberCondition(offer, index)
        && SessionTimeCondition(offer)
        && AscendNumberCondition(offer)
        && TimeAfterAscendCondition(offer)
        && PremiumTresholdCondition(offer)
        && CollectTresholdCondition(offer)
        && PremiumMinCondition(offer)
        && CollectMinCondition(offer)
        && TimeAfterPurchaseCondition(offer)
        && LastTimeStarterPackPurchaseCondition(offer)
        && TimeAfterShowStarterpackCondition(offer)
        && !IsMarkedBought(offer.iapID)
        && !GUIController.instance.starterPackButton.Object.Active
        && CarCondition(offer)
        && MissingCardCondition(offer)
        && BudgetCondition(offer)
        && AscendPointsCondition(offer);

    /// <summary>Also refuses the offer that appeared last.</summary>
    private static bool SessionNumberCondition(StarterPackData offer, int index) =>
        (offer.sessionNumber == 0 || AdRewardController.Instance.GetSessionNumber() >= offer.sessionNumber) && index != lastPack.Value;

    private static bool SessionTimeCondition(StarterPackData offer) => offer.sessionTime == 0 || timeCount >= offer.sessionTime;

    /// <summary>
    /// Needs the exact count: an offer for 3 ascends no longer passes here at 4.
    /// </summary>
    private static bool AscendNumberCondition(StarterPackData offer) => offer.ascendNumber == 0 || PlayerDataController.AscendsCount == offer.ascendNumber;

    private static bool TimeAfterAscendCondition(StarterPackData offer) => HasPassed(PlayerDataController.AscendTime, offer.ascendTime);

    private static bool PremiumTresholdCondition(StarterPackData offer) =>
        offer.premiumTreshold == 0 || PlayerAmountController.Instance.PremiumAmount < offer.premiumTreshold;

    private static bool CollectTresholdCondition(StarterPackData offer) =>
        offer.collectTreshold == 0 || PlayerAmountController.Instance.CollectAmount < offer.collectTreshold;

    /// <summary>
    /// Spending counts as negative, so the sign is turned: a count of -50 meets a limit of 40.
    /// </summary>
    private static bool PremiumMinCondition(StarterPackData offer) =>
        offer.lastTimePremium == 0 || PlayerAmountController.Instance.GetLastMinutesPremiumCount() * -1.0 >= offer.lastTimePremium;

    private static bool CollectMinCondition(StarterPackData offer) =>
        offer.lastTimeCollect == 0 || PlayerAmountController.Instance.GetLastMinutesCollectCount() * -1.0 >= offer.lastTimeCollect;

    private static bool TimeAfterPurchaseCondition(StarterPackData offer) => HasPassed(PlayerDataController.purchaseTime, offer.timeAfterPurchase);

    private static bool LastTimeStarterPackPurchaseCondition(StarterPackData offer) =>
        HasPassed(PlayerDataController.starterPackPurchaseTime, offer.timeAfterPurchaseStarterPack);

    /// <summary>
    /// A lastShow of 0 means no offer has appeared yet, so there is nothing to wait for. With
    /// lastShow 100 and a wait of 600, the test passes from timeCount 700.
    /// </summary>
    private static bool TimeAfterShowStarterpackCondition(StarterPackData offer) =>
        offer.timeAfterShowStarterPack == 0 || lastShow == 0 || timeCount >= lastShow + offer.timeAfterShowStarterPack;

    /// <summary>
    /// Owning the second car also rules out the offer of the first, but not the other way round.
    /// </summary>
    private static bool CarCondition(StarterPackData offer) => offer.iapID switch
    {
        "starter_car_1" => !CarManager.Instance.IsCarUnlock(FirstCarPack) && !CarManager.Instance.IsCarUnlock(SecondCarPack),
        "starter_car_2" => !CarManager.Instance.IsCarUnlock(SecondCarPack),
        _ => true,
    };

    /// <summary>Whether the play budget can pay before the offer ends. For a double pack, the price of one half is enough.</summary>
    private static bool BudgetCondition(StarterPackData offer)
    {
        // A product missing from the catalogue has no price to test, so its offer is refused.
        if (IAPContainer.Instance.GetIAP(offer.iapID) is not { } pack)
            return false;
        (IAPData? upper, IAPData? lower) = pack.type == IAPType.DoublePack ? pack.Halves() : default;
        // A missing half falls back to the full price, which leaves the minimum unchanged for
        // other packs. A double pack at 10 with halves at 6 and 4 gives 4.
        float least = MathF.Min(pack.price, MathF.Min(upper?.price ?? pack.price, lower?.price ?? pack.price));
        return (decimal)least <= PlayBudget.AmountIn(TimeSpan.FromSeconds(offer.activeTime));
    }

    /// <summary>Whether the pack holds at least as many ascend points as the player's best ascend would pay now. Other packs hold none and may always come.</summary>
    private static bool AscendPointsCondition(StarterPackData offer)
    {
        // An unknown pack counts as 0 points and passes; both callers run BudgetCondition first,
        // which has already refused it.
        int points = IAPContainer.Instance.GetIAP(offer.iapID)?.AscendPoints ?? 0;
        return points == 0 || points >= AscendManager.BestReward;
    }

    private static bool MissingCardCondition(StarterPackData offer)
    {
        if (offer.missingCardsMythic == 0)
            return true;
        // With a limit set, a pack without a mythic card can't meet it.
        if (MythicCard(offer) is not { } card)
            return false;
        // If the next level needs 20 copies and the player has 15, 5 are missing: a limit of 5
        // passes, 4 doesn't. When nothing is missing, the offer is refused too.
        int missing = CardManager.Instance.GetCardsCountForNextLevel(CardType.Mythic, card) - CardManager.Instance.GetCardsCount(CardType.Mythic, card);
        return missing > 0 && missing <= offer.missingCardsMythic;
    }

    /// <summary>Whether <see cref="IAPManager"/> has marked the product as bought.</summary>
    private static bool IsMarkedBought(string productId) => PlayerPrefsController.GetBool(productId + IAPManager.BoughtMark, false);

    /// <summary>
    /// The card's number is the second entry of the amounts, hence the check for more than one.
    /// TryShowStarterPack also uses it to put cards the player has no copy of first.
    /// </summary>
    private static int? MythicCard(StarterPackData offer) => IAPContainer.Instance.GetIAP(offer.iapID) is { amount.Count: > 1 } pack ? pack.Whole(1) : null;

    /// <summary>
    /// The exact moment counts as passed: 600 seconds after 12:00 is met from 12:10:00.
    /// </summary>
    private static bool HasPassed(DateTime since, int seconds) => seconds == 0 || since <= Now.AddSeconds(-seconds);
}
