using System.Collections.Generic;
using Engine;

/// <summary>Lets icons of a prize burst out of one place and fly to another.</summary>
public sealed class FxSpawner : Component
{
    /// <summary>How long an item can be seen, on average.</summary>
    private const double FlightSeconds = 1.12;

    /// <summary>Items of a burst if no number is given.</summary>
    public int numberOfObjects = 10;

    /// <summary>The most items of a burst, however much was won.</summary>
    public int mostObjects = 16;

    /// <summary>Seconds over which a burst is spread.</summary>
    public float timeOfSpawning = 0.3f;

    public Template<FxItem> fxItem = null!;
    public Transform startPos = null!;
    public Transform endPos = null!;

    private readonly List<FxItem> fxItems = [];

    /// <summary>When <see cref="SpawnSteadily"/> was last called, and the most items that its bursts have at that time.</summary>
    private double steadyTime = double.NegativeInfinity;
    private int steadyShare;

    public void Spawn(int customCount)
    {
        Object.Active = true;
        StartRoutine(Burst(customCount < 1 ? numberOfObjects : System.Math.Min(customCount, mostObjects)));
    }

    /// <summary>
    /// Starts a burst for something that may happen many times a second, such as an overtake. The sooner it follows the last one, the smaller it
    /// is, but it has at least one item. So no more than about <see cref="mostObjects"/> are in the air.
    /// </summary>
    public void SpawnSteadily(int customCount)
    {
        double now = Clock.UnscaledTimeAsDouble;
        // Bursts of the same frame belong together: a truck full of money throws coins twice.
        if (now > steadyTime)
            steadyShare = (int)System.Math.Clamp((now - steadyTime) / FlightSeconds * mostObjects, 1.0, mostObjects);
        steadyTime = now;
        Spawn(System.Math.Min(customCount < 1 ? numberOfObjects : customCount, steadyShare));
    }

    /// <summary>Removes all flying items.</summary>
    public void Hide()
    {
        foreach (FxItem item in fxItems)
            item.SetActive(false);
        Object.Active = false;
    }

    private IEnumerator<Wait> Burst(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Free().Spawn(startPos.Position, endPos.Position);
            yield return new WaitForSeconds(timeOfSpawning / count);
        }
    }

    private FxItem Free()
    {
        foreach (FxItem item in fxItems)
        {
            if (!item.isActive)
                return item;
        }
        FxItem made = fxItem.Create(Transform);
        fxItems.Add(made);
        return made;
    }
}
