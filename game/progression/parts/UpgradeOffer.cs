using System;

/// <summary>What the buy button of a part sells: some levels, or the milestone that has come due.</summary>
public static class UpgradeOffer
{
    private const int MiddleOfSearch = 1000;

    /// <summary>The multiplier after this one; x50 is left out.</summary>
    public static UpgradeMultiplierEnum Next(UpgradeMultiplierEnum multiplier) => multiplier switch
    {
        UpgradeMultiplierEnum.x1 => UpgradeMultiplierEnum.x10,
        UpgradeMultiplierEnum.x10 => UpgradeMultiplierEnum.x100,
        UpgradeMultiplierEnum.x100 => UpgradeMultiplierEnum.max,
        _ => UpgradeMultiplierEnum.x1,
    };

    /// <summary>Whether the part's next milestone has to be bought before further levels. Also true if there is nothing left to buy.</summary>
    public static bool IsMilestoneDue(BasicUpgradeType type) =>
        BasicUpgradeParametersManager.GetUpgradeLv(type) >= BasicUpgradeSkillsManager.GetReqLevel((int)type);

    /// <summary>The part as it would be with this many more levels.</summary>
    public static BasicUpgradeParameter Levels(BasicUpgradeType type, int count) =>
        BasicUpgradeParametersManager.GetBasicUpgradeParameterByLv(type, BasicUpgradeParametersManager.GetUpgradeLv(type) + count);

    /// <summary>How many levels an amount pays for, discounts included: at least 1, at most 2001.</summary>
    public static int MaxLevel(BasicUpgradeParameter current, BigNumber soft)
    {
        int count = MiddleOfSearch;
        int step = MiddleOfSearch;
        int found = 1;
        for (bool last = false; ;)
        {
            step = (step + 1) / 2;
            BasicUpgradeParameter target = BasicUpgradeParametersManager.GetBasicUpgradeParameterByLv(current.basicUpgradeType, current.lv + count);
            bool affordable = UpgradePrice.Affordable(UpgradePrice.Of(current, target), soft);
            if (affordable)
                found = count;
            if (last)
                return Math.Max(found, 1);
            last = step == 1;
            count += affordable ? step : -step;
        }
    }

    /// <summary>Buys what the button offers, if the player can pay for it.</summary>
    /// <returns>Whether anything was bought.</returns>
    public static bool Buy(BasicUpgradeParameter offer)
    {
        if (!IsMilestoneDue(offer.basicUpgradeType))
        {
            int bought = BasicUpgradeParametersManager.BuyUpgrade(offer);
            DailyChallengeController.AddProgress(ChallengeType.part_upgrade, bought);
            return bought > 0;
        }
        if (!BasicUpgradeSkillsManager.BuyBasicUpgradeSkill((int)offer.basicUpgradeType))
            return false;
        BasicUpgradeParametersManager.UpdateTotalGearScoreFromUpgrades();
        return true;
    }
}
