using System;
using System.Collections.Generic;
using Quorvi.Localization;

/// <summary>The awards. Each step that the player claims pays diamonds and makes the car permanently stronger.</summary>
/// <remarks>The closed pane also measures the progress, because its button shows how many awards are ready.</remarks>
public sealed partial class AchievmentPaneController : Pane
{
    private const float RefreshSeconds = 1f;

    public readonly List<AchievmentItem> items = [];

    private SideButton entrance = null!;

    public void Show()
    {
        if (Open())
            Refresh();
    }

    public void Refresh()
    {
        foreach (AchievmentItem item in items)
            RefreshItem(item);
        RefreshSummary();
    }

    /// <summary>Claims all steps that the player has reached, with an animation for each achievement.</summary>
    public void CollectAll()
    {
        foreach (AchievmentItem item in items)
        {
            if (!item.achieType.CanUpgrade())
                continue;
            item.PlayClaim(item.achieType.Waiting());
            for (int i = AchievmentsContainer.Instance.GetMaxLevel(item.id); i > 0 && item.achieType.CanUpgrade(); i--)
                AchievmentManager.Instance.UpgradeAchievment(item.id);
        }
        Refresh();
    }

    public void Init()
    {
        // Guild points have no row, even if the table has a column for them.
        int rows = Math.Min(AchievmentsContainer.Instance.GetAchievmentsCount(), (int)AchievmentType.GuildPoints);
        for (int id = 0; id < rows; id++)
        {
            AchievmentItem item = AchievmentItem.Build(achievmentsParent);
            item.Init(this, id);
            items.Add(item);
        }
        CallEvery(RefreshSeconds, Refresh);
    }

    private void RefreshItem(AchievmentItem item)
    {
        if (isActive)
            item.Refresh();
        else
            item.achieType.GetProgress();
        if (item.achieType.CanUpgradeExternal())
            ExternalAchievementsManager.Instance.UnlockAchievement((AchievmentType)item.id);
    }

    /// <summary>Updates the badge, and the texts and the button above and below the rows.</summary>
    private void RefreshSummary()
    {
        BigNumber waiting = 0;
        int ready = 0;
        foreach (AchievmentItem item in items)
        {
            if (!item.achieType.CanUpgrade())
                continue;
            ready++;
            waiting += item.achieType.Waiting();
        }
        entrance.Badge.Count = ready;
        if (!isActive)
            return;
        AchievmentManager awards = AchievmentManager.Instance;
        complited.Text = LocalizationManager.GetText("achievments_completed", awards.GetLevelsSum() + "/" + awards.GetMaxLevelSum());
        float fromSets = CardSetsData.GetSetBonus(SetReward.performance_achievement) * 100f;
        bonusValueText.Text = Percent(PerStep * 100f * awards.GetLevelsSum());
        bonusValueText.Rect.Shift = Look.Px(0f, fromSets > 0f ? 10f : 0f);
        setsText.Text = fromSets > 0f ? $"{LocalizationManager.GetText("sets_title").In(Palette.Text2)} {Percent(fromSets)}" : "";
        collectAllButton.Interactable = ready > 0;
        collectAllButton.Kind = ready > 0 ? ButtonKind.Main : ButtonKind.Neutral;
        collectAllButton.Text = LocalizationManager.GetText("achievments_collect_all") + (ready > 0 ? "  <icon=diamond> " + waiting.GetAmount() : "");
    }
}
