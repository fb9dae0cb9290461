using System.Collections.Generic;
using Engine;

/// <summary>Objects of a scene that are active only while a subscription of a certain length runs.</summary>
/// <param name="name">A name for developers.</param>
/// <param name="subTime">The length of the subscription in days. With 0 the objects are active while no subscription runs.</param>
/// <param name="objectsToActivate">The objects.</param>
public sealed record SubscriptionActiveObjects(string name, int subTime, List<SceneObject> objectsToActivate)
{
    public void ChangeStateAfterRefresh()
    {
        bool runs = SubscriptionContainer.GetActiveSubscription().subTime == subTime;
        objectsToActivate.ForEach(one => one.Active = runs);
    }
}
