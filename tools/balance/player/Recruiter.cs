namespace Balance;

/// <summary>Looks after the crew: collects what an ascend pays, hires, trains the cheapest, and tries its luck again where the best is missing.</summary>
public sealed class Recruiter(Purse purse)
{
    /// <summary>Whoever is new brings a bonus that nobody else has: that is worth more than so many levels of the others.</summary>
    private const double LevelsWorthAFace = 6;

    /// <summary>Up to so many diamonds, somebody is let go for another draw.</summary>
    private const double PriceOfLuck = 50;

    /// <summary>Takes cars out of every stage, and so shortens all runs to come.</summary>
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

    /// <summary>The member whose next level is the cheapest, if there are points for it, and the levels for each point.</summary>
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

    /// <summary>Whoever leaves gives back all points, so only the diamonds are at stake.</summary>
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
