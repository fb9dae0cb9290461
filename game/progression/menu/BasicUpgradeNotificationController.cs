/*
 * Checks the parts in a loop, a few at a time, to decide whether the tab's badge is shown.
 * CheckCondition puts a part into upgradeData and Condition judges it, so the field has to be set
 * before the call. After a full pass or the first hit, the loop sets the badge and waits a second.
 */
using System;
using System.Collections.Generic;
using Engine;
using static Engine.Life;

/// <summary>The badge of the upgrades tab: the player can pay for a new part, or parts are cheaper now.</summary>
public sealed class BasicUpgradeNotificationController : IngameNotificationController
{
    private const int PartsAFrame = 3;

    /// <summary>An icon that is shown while parts are cheaper, even if the tab is open.</summary>
    public SceneObject? TapRewardBonusIndicator;

    private static readonly BasicUpgradeType[] parts = Enum.GetValues<BasicUpgradeType>();

    private BasicUpgradeParameter upgradeData;

    /// <summary>
    /// The badge stays off while its own tab is open. The bonus icon is set in Condition and
    /// doesn't pass through here.
    /// </summary>
    public override void SetNotification(bool on) =>
        base.SetNotification(on && MenuPanel.instance.menuPanelEnum != MenuPanelEnum.BasicUpgrades);

    protected override bool Condition()
    {
        bool cheaper = TapRewardController.UpgradeCostDecreaseActive;
        if (Alive(TapRewardBonusIndicator))
            TapRewardBonusIndicator.Active = cheaper;
        if (cheaper)
            return true;
        // Only a part at level 0 counts as new, so further levels of a bought part don't raise the
        // badge.
        if (upgradeData.lv != 0)
            return false;
        BasicUpgradeParameter first = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(upgradeData.basicUpgradeType, 1);
        return UpgradePrice.Affordable(UpgradePrice.Of(upgradeData, first), PlayerAmountController.Instance.SoftAmount);
    }

    protected override IEnumerator<Wait> CheckCondition()
    {
        SetNotification(false);
        while (true)
        {
            bool found = false;
            for (int i = 0; i < parts.Length && !found; i++)
            {
                upgradeData = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(parts[i]);
                found = Condition();
                // With 3 parts a frame, the pause comes after parts 2, 5, 8 and so on, counted
                // from 0.
                if (!found && i % PartsAFrame == PartsAFrame - 1)
                    yield return null;
            }
            SetNotification(found);
            yield return new WaitForSeconds(1f);
        }
    }
}
