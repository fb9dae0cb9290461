namespace Balance;

/// <summary>Collects the reward for an ascend, and hires, trains and exchanges crew members.</summary>
public sealed class Recruiter(Purse purse)
{
    /// <summary>A new member brings a new bonus, which is worth as much as this many levels of the others.</summary>
    private const double LevelsWorthAFace = 6;

    /// <summary>The most diamonds that the player pays to dismiss a member and draw another.</summary>
    private const double PriceOfLuck = 50;

    /// <summary>The best member: takes cars out of every stage, and so shortens all later runs.</summary>
    private const AscendType Best = AscendType.LessStages;

    public void LookAfterCrew()
    {
        if (GameController.Instance.ascendReward is { isActive: true } waiting)
            waiting.GetReward();
        while (ChooseTraining() is var (id, worth) && (AscendManager.CanBuyNewAscend() || id > 0))
        {
            AscendManager.GetNewAscendCost(out BigNumber hire);
            if (AscendManager.CanBuyNewAscend() && LevelsWorthAFace / hire.GetValue() >= worth)
                AscendManager.BuyNewAscend(force: false);
            else if (id > 0)
                AscendManager.UpgradeAscend(id);
            else
                break;
        }
        if (Experience.IsVeteran)
            TryLuckAgain();
    }

    /// <summary>The member whose next level is the cheapest. The id is 0 if no level can be bought.</summary>
    private static (int Id, double Worth) ChooseTraining()
    {
        (int Id, double Worth) best = (0, 0);
        foreach (int id in AscendManager.GetOwnedAscendUpgradesIds())
        {
            double price = AscendManager.GetAscendBaseById(id).ascendUpgradeCost.GetValue();
            if (price > 0 && AscendManager.CanUpgradeAscend(id) && 1 / price > best.Worth)
                best = (id, 1 / price);
        }
        return best;
    }

    /// <summary>Exchanges the latest member while the best one is missing. This costs diamonds, but no ascend points.</summary>
    private void TryLuckAgain()
    {
        while (!AscendManager.HasAscendMember(Best) && AscendManager.GetAscends() is [.., var latest])
        {
            BigNumber price = AscendManager.GetAscendSellPrice();
            if (price > PriceOfLuck || PlayerAmountController.Instance.PremiumAmount < price)
                return;
            BigNumber refund = AscendManager.GetAscendAllCosts(latest.upgradeid);
            AscendManager.SellAscend(latest.upgradeid);
            purse.Pay(price);
            PlayerAmountController.Instance.AscendAmount += refund;
            AscendManager.BuyNewAscend(force: false);
        }
    }
}
