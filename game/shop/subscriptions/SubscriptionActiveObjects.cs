using System.Collections.Generic;
using Engine;

/// <summary>Objects of a scene that are there exactly while one road pass runs.</summary>
/// <param name="name">What they are, for whoever looks for them.</param>
/// <param name="subTime">The days of the pass; with 0 they are there while none runs.</param>
/// <param name="objectsToActivate">The objects.</param>
public sealed record SubscriptionActiveObjects(string name, int subTime, List<SceneObject> objectsToActivate)
{
    public void ChangeStateAfterRefresh()
    {
        bool runs = SubscriptionContainer.GetActiveSubscription().subTime == subTime;
        objectsToActivate.ForEach(one => one.Active = runs);
    }
}
