using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The texts about a tier: its benefits in plain numbers, the best first, and its price.</summary>
public static class SubscriptionTexts
{
    private static readonly Color iconColor = Color.Hex(0xFFDF8F);

    /// <summary>What the tier's first purchase brings with its car. After that purchase: the car, if the player has it.</summary>
    public static string Car(SubscriptionData tier)
    {
        if (HasMissedCar(tier))
            return "";
        if (tier.carId > 0 && SubscriptionContainer.IsSubscriptionBought(tier.iapId))
            return "<icon=check-circle> " + PackPrizes.CarName(tier.carId);
        if (tier.CarBlueprints is not [(int car, int count), ..])
            return LocalizationManager.GetText("sub_no_car");
        if (car == CarManager.ToGarage)
            return $"{ShownPrize.GarageBlueprints(count).Line} {ShownPrize.GarageBlueprints(count).Name}";
        return CarManager.Instance.Owns(car)
            ? LocalizationManager.GetText("sub_car_stars", PackPrizes.CarName(car), NumberText.Of(count))
            : LocalizationManager.GetText("sub_car", PackPrizes.CarName(car));
    }

    /// <summary>Whether the player bought the tier when it brought another car. It won't bring today's car any more.</summary>
    public static bool HasMissedCar(SubscriptionData tier) =>
        tier.carId > 0 && SubscriptionContainer.IsSubscriptionBought(tier.iapId) && !CarManager.Instance.Owns(tier.carId);

    public static List<string> Benefits(SubscriptionData tier)
    {
        var lines = new List<string>();
        Add(!tier.swipeAdsEnabled, "skip-forward", "sub_no_clips");
        Add(tier.doubleOfflineCash, "moon-stars", "sub_away");
        Add(tier.ascendMultiplier > 0f, "arrow-fat-up", "sub_ascend", Percent(tier.ascendMultiplier));
        Add(tier.doubleCash, "coins", "sub_cash");
        Add(tier.additionalBpPremiumPack > 0, "blueprint-flat", "sub_blueprints", NumberText.Of(tier.additionalBpPremiumPack));
        Add(tier.doubleRewardStreaks, "list-checks", "sub_streaks");
        Add(tier.collectorBonus > 0f, "ticket-flat", "sub_tickets", NumberText.Of(tier.collectorBonus, "0.##"));
        Add(tier.swipeBonus > 0f, "trophy", "sub_swipe", Percent(tier.swipeBonus));
        Add(tier.additionalGarageBpTournaments > 0, "flag-checkered", "sub_cups", NumberText.Of(tier.additionalGarageBpTournaments));
        Add(tier.lessAdsForBlueprint is > 0 and < VideoBlueprints.Usual, "monitor-play", "sub_fewer_clips", NumberText.Of(VideoBlueprints.Usual - tier.lessAdsForBlueprint));
        return lines;

        void Add(bool has, string icon, string id, params string[] values)
        {
            if (has)
                lines.Add($"<icon={icon}>".In(iconColor) + "  " + LocalizationManager.GetText(id, values));
        }
    }

    /// <summary>Such as "2.99 USD a week", and the free days if there are any.</summary>
    public static string Price(SubscriptionData tier)
    {
        string price = LocalizationManager.GetText("sub_per_" + PeriodOf(tier), tier.subPrice);
        return InAppStore.Current.HasFreeTrial(tier.iapId) ? LocalizationManager.GetText("sub_free_first", NumberText.Of(tier.subTrialTime), price) : price;
    }

    private static string PeriodOf(SubscriptionData tier) => tier.subTime switch
    {
        < 14 => "week",
        < 100 => "month",
        _ => "year",
    };

    private static string Percent(float share) => PercentText.Of(share * 100f, "+0");
}
