using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The shop's view with the tiers of subscription.</summary>
public sealed partial class SubscriptionController : Component
{
    /// <summary>Called when the player's subscription may have changed.</summary>
    public static Action? subscriptionRefreshAction;

    /// <summary>Seconds from one tile's shine to the next.</summary>
    public float animationActivationOffset = 2.5f;

    public SubscriptionPopup popup = null!;

    private readonly List<SubscriptionItem> spawnedSubscriptions = [];
    private Transform subscriptionItemsParent = null!;

    public static SubscriptionController? instance => World.One<SubscriptionController>();

    public static SubscriptionController Build(Transform view, Transform popups)
    {
        var tiers = view.Object.Add<SubscriptionController>();
        ScrollView list = ScrollList.Create(view, spacing: 12f, name: "Tiers");
        tiers.subscriptionItemsParent = list.Content!;
        tiers.popup = SubscriptionPopup.Build(popups);
        return tiers;
    }

    public void RefreshSubscriptionItems()
    {
        if (spawnedSubscriptions.Count == 0)
            SpawnSubscriptions();
        foreach (SubscriptionItem item in spawnedSubscriptions)
            item.RefreshSubscription();
    }

    /// <summary>Creates the tiles, the longest tier on top.</summary>
    public void SpawnSubscriptions()
    {
        List<SubscriptionData> tiers = SubscriptionContainer.GetSubscriptions();
        List<bool>? shown = FirebaseRemoteHelper.subConfig?.SubActiveShop;
        for (int i = 0; i < tiers.Count; i++)
        {
            if (i < shown?.Count && !shown[i])
                continue;
            spawnedSubscriptions.Add(SubscriptionItem.Create(subscriptionItemsParent, i));
            // After a tier with a free trial, the table has the same tier without one. Both share a tile, unless the one with the trial is hidden.
            if (tiers[i].subTrialTime > 0)
                i++;
        }
        foreach (SubscriptionItem item in spawnedSubscriptions)
            item.Transform.SetAsFirstSibling();
        Texts.Add(subscriptionItemsParent, "", Look.Second, Palette.Text2, Align.Center, "Note").Sized(516f, 30f).Localize("sub_until_cancelled");
    }

    protected override void OnEnabled()
    {
        subscriptionRefreshAction += RefreshSubscriptionItems;
        RefreshSubscriptionItems();
        StartRoutine(Shine());
    }

    protected override void OnDisabled() => subscriptionRefreshAction -= RefreshSubscriptionItems;

    /// <summary>Lets the tiles shine one after the other, from top to bottom.</summary>
    private IEnumerator<Wait> Shine()
    {
        for (int i = spawnedSubscriptions.Count - 1; i >= 0; i--)
        {
            spawnedSubscriptions[i].StartAnimation();
            yield return new WaitForSeconds(animationActivationOffset);
        }
    }
}
