using System.Collections.Generic;
using Engine;

/// <summary>Objects that are active only while a subscription of a certain length runs.</summary>
/// <param name="name">A name for developers.</param>
/// <param name="subTime">The length in days; 0 stands for no subscription.</param>
/// <param name="objectsToActivate">The objects.</param>
public sealed record SubscriptionActiveObjects(string name, int subTime, List<SceneObject> objectsToActivate)
{
    public void ChangeStateAfterRefresh()
    {
        bool runs = SubscriptionContainer.GetActiveSubscription().subTime == subTime;
        objectsToActivate.ForEach(one => one.Active = runs);
    }
}
