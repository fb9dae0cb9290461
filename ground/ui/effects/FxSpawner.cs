using System.Collections.Generic;
using Engine;

/// <summary>Lets icons of a prize burst out of one place and fly to another.</summary>
public sealed class FxSpawner : Component
{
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

    public void Spawn(int customCount)
    {
        Object.Active = true;
        StartRoutine(Burst(customCount < 1 ? numberOfObjects : System.Math.Min(customCount, mostObjects)));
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
