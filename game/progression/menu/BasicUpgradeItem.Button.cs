/*
 * Picks what the buy button and the row's background show: levels, a due milestone, or nothing
 * left. The controller first gives the row its current level and offer, and RefreshBuyButton then
 * reads them. ShowOffer compares the price with the cash.
 */
using Engine;
using Quorvi.Localization;

/// <content>What the buy button says: levels, a milestone, or that there is nothing left.</content>
public sealed partial class BasicUpgradeItem
{
    public void RefreshBuyButton()
    {
        OnShow();
        // The flag flips only when the button changes between levels and a milestone, so a mere
        // price update reports no replaced button.
        if (offersMilestone != IsMilestoneDue)
        {
            offersMilestone = !offersMilestone;
            Pointers.Replaced(buyButton.Object);
        }
        if (!IsMilestoneDue)
        {
            face.Surface = basicUpgradeParameter.lv == 0 ? Surfaces.LockedRow : Surfaces.Row;
            ShowOffer(LevelsText(), UpgradePrice.Of(basicUpgradeParameter, basicUpgradeParameterToBuy), Offer.Ready);
        }
        else if (NextMilestone != BasicUpgradeSkillBonusType.None)
        {
            face.Surface = Surfaces.MilestoneRow;
            ShowOffer(LocalizationManager.GetText("basicupgrades_milestone"), BasicUpgradeSkillsManager.GetCost(id), Offer.Milestone);
        }
        else
        {
            face.Surface = Surfaces.Row;
            buyButton.Set(Offer.Done, LocalizationManager.GetText("basicupgrades_done"));
            buyButton.Interactable = false;
        }
    }

    /// <summary>
    /// From level 0 to 10, the last case applies with 10, although the part isn't fitted yet.
    /// </summary>
    private string LevelsText() => (basicUpgradeParameter.lv, howManyLevels) switch
    {
        (0, 1) => LocalizationManager.GetText("basicupgrades_fit_part"),
        (_, 1) => LocalizationManager.GetText("basicupgrades_level"),
        _ => LocalizationManager.GetText("basicupgrades_levels", NumberText.Of(howManyLevels)),
    };

    /// <summary>If the player can't pay yet, the button also shows which share of the price they have.</summary>
    private void ShowOffer(string what, BigNumber price, Offer ready)
    {
        bool affordable = UpgradePrice.Affordable(price, Soft);
        // With 50 in cash and a price of 200, the share is 0.25.
        float saved = affordable ? 1f : (float)(Soft / price).GetValue();
        buyButton.Set(affordable ? ready : Offer.TooDear, what + "<br><icon=cash> " + price.GetAmount(), saved);
        // BuyUpgrade checks the cash again, so the button can stay active while the price is too
        // high.
        buyButton.Interactable = true;
    }
}
