using System;
using System.Linq;
using Engine;

/// <summary>The chests that players will get for winning duels: four places and the crown chest. The game has no duels yet.</summary>
public sealed class ChestsManager
{
    private const int Places = 4;

    public readonly ChestController[] chests = [.. Enumerable.Range(0, Places).Select(static number => new ChestController(number))];
    public readonly CrownChestController crownChestController = new();

    /// <summary>A random chest: bronze, silver or gold, but never diamond.</summary>
    public static ChestTypes DrawChest() => (ChestTypes)Rng.Range((int)ChestTypes.Bronze, (int)ChestTypes.Diamond);

    /// <summary>The seconds by which a win shortens the opening of a chest.</summary>
    public static int CalculateChestProgress() => 2;

    /// <summary>The share of the crown chest that a win fills.</summary>
    public static float CalculateCrownChestProgress() => 0.2f;

    public bool IsOpening() => Array.Exists(chests, static chest => chest.IsOpening);

    /// <summary>Lets a win shorten the opening of a chest, and fill a part of the crown chest.</summary>
    public void AddProgress()
    {
        Array.Find(chests, static chest => chest.IsOpening)?.AddProgress(CalculateChestProgress());
        crownChestController.AddProgress(CalculateCrownChestProgress());
    }

    /// <summary>Puts a chest into the first free place, if there is one.</summary>
    public void AddChestToSlot() => Array.Find(chests, static chest => chest.Type == ChestTypes.None)?.AddChest(DrawChest());

    /// <summary>Only one chest opens at a time. A chest that is ready can always be emptied.</summary>
    public bool CanOpen(int number) => chests[number].IsReady || (chests[number].Type != ChestTypes.None && !IsOpening());

    public void TryOpenChest(int number)
    {
        if (CanOpen(number))
            chests[number].TryOpenChest();
    }
}
