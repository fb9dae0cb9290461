using System;
using System.Collections.Generic;

namespace Balance;

/// <summary>Buys car parts like a sensible player: the part that gives the most for its price.</summary>
public sealed class Shopper(Habits habits)
{
    /// <summary>Players like new things: this factor favours new parts and new skills.</summary>
    private const double JoyOfNewPart = 1.5;

    /// <summary>What a milestone for critical nitro is worth, as a share of the player's strength.</summary>
    private const double WorthOfNitro = 0.02;

    /// <summary>The share of their cash that players spend without thinking about it.</summary>
    private const double SmallChange = 0.25;

    private readonly List<Wish> wishes = [];

    private static double Soft => PlayerAmountController.Instance.SoftAmount.GetValue();

    /// <summary>Whether the player can pay for the next level or milestone of any part.</summary>
    public bool SeesSomethingToBuy()
    {
        LookAround();
        return wishes.Exists(wish => wish.Price <= Soft);
    }

    /// <param name="income">The cash that the player has earned per second lately.</param>
    public void Visit(double income)
    {
        BuySkills(income);
        for (int i = 0; i < habits.PurchasesInOneGo && Choose(income) is { } part; i++)
            UpgradeOffer.Buy(UpgradeOffer.Levels(part, LevelsAtOnce(part)));
    }

    /// <summary>Buys skills that cost no more than some seconds of income. A new skill may cost more than a higher level.</summary>
    private void BuySkills(double income)
    {
        // The player learns about skills at about the time when the first boss is beaten.
        if (PlayerDataController.maxRace.Value == 0)
            return;
        for (int id = 0; id < SkillsDataContainer.Instance.GetSkillsCount(); id++)
        {
            double price = SkillsManager.GetSkillUpgradeCost(id).GetValue();
            double patience = SkillsManager.GetSkillLv(id) == 0 ? habits.Patience * JoyOfNewPart : habits.Patience / 4;
            if (price <= Soft && price <= income * patience)
                SkillsManager.UpgradeSkill(id);
        }
    }

    /// <summary>The best affordable part. Null if there is none, or if the player saves up for a better one.</summary>
    private BasicUpgradeType? Choose(double income)
    {
        LookAround();
        Wish? now = null;
        Wish? soon = null;
        foreach (var wish in wishes)
        {
            if (wish.Price <= Soft)
                now = Better(now, wish);
            else if (wish.Price - Soft <= income * habits.Patience)
                soon = Better(soon, wish);
        }
        return now is { } best && !(soon?.Worth > best.Worth * habits.ClearlyBetter) ? best.Part : null;
    }

    /// <summary>Veterans buy 10 or 100 levels at once if these cost only a small share of their cash.</summary>
    private static int LevelsAtOnce(BasicUpgradeType type)
    {
        if (!Experience.IsVeteran)
            return 1;
        var part = new PartView(type, 1);
        foreach (int levels in (ReadOnlySpan<int>)[100, 10])
        {
            if (part.PriceTo(part.Level + levels) <= Soft * SmallChange)
                return levels;
        }
        return 1;
    }

    private static Wish Better(Wish? one, Wish other) => one is { } wish && wish.Worth >= other.Worth ? wish : other;

    /// <summary>Lists what the upgrades tab shows: all parts up to the first that isn't bought yet.</summary>
    private void LookAround()
    {
        wishes.Clear();
        double strength = (PlayerGearScoreController.GearScoreAmount + BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades()).GetValue();
        foreach (var type in Enum.GetValues<BasicUpgradeType>())
        {
            var part = new PartView(type, strength);
            if (part.MilestoneDue)
            {
                if (part.HasMilestone)
                    wishes.Add(new Wish(type, part.MilestonePrice, part.MilestoneGain(part.Level, WorthOfNitro) / part.MilestonePrice));
            }
            else
            {
                double price = part.PriceTo(part.Level + 1);
                double worth = Math.Max(part.LevelGain(1) / price, part.WorthOfNextMilestone(WorthOfNitro));
                wishes.Add(new Wish(type, price, part.Level == 0 ? worth * JoyOfNewPart : worth));
            }
            if (part.Level == 0)
                break;
        }
    }
}
