using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Shows the objects that belong to the running subscription, and changes them at once when a subscription begins or ends.</summary>
public sealed class SubscriptionUiActivator : Component
{
    public readonly List<SubscriptionActiveObjects> subscriptionObjects = [];

    /// <summary>Adds the crowns to the cash display. It shows the crown of the player's subscription.</summary>
    public static void Build(AmountChip cash)
    {
        var crowns = cash.Object.Add<SubscriptionUiActivator>();
        foreach (SubscriptionData tier in SubscriptionContainer.GetSubscriptions())
        {
            // A tier with a trial shares the crown of the same tier without a trial.
            if (tier.subTrialTime > 0)
                continue;
            Image crown = Pictures.Icon(cash.Transform, SubscriptionItem.Crown(tier), name: "Crown").Held(Align.TopLeft, -3f, -6.5f, 26f, 26f);
            crown.Transform.LocalEulerAngles = new Vector3(0f, 0f, 20f);
            crown.Object.Active = false;
            crowns.subscriptionObjects.Add(new SubscriptionActiveObjects(tier.titleTranslationId, tier.subTime, [crown.Object]));
        }
    }

    public void SubscriptionRefreshAction() => subscriptionObjects.ForEach(static objects => objects.ChangeStateAfterRefresh());

    protected override void OnCreated() => SubscriptionController.subscriptionRefreshAction += SubscriptionRefreshAction;

    protected override void OnStart() => SubscriptionRefreshAction();

    protected override void OnDestroyed() => SubscriptionController.subscriptionRefreshAction -= SubscriptionRefreshAction;
}
