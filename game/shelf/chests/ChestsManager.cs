using System;
using System.Linq;
using Engine;

/// <summary>The chests that won duels would bring. No duel is raced yet, no window shows them, and they hold nothing.</summary>
public sealed class ChestsManager
{
    private const int Places = 4;
    private const int SecondsPerWin = 2;
    private const float CrownPerWin = 0.2f;

    public readonly ChestController[] chests = [.. Enumerable.Range(0, Places).Select(static number => new ChestController(number))];
    public readonly CrownChestController crownChestController = new();

    public void OnPvpWin()
    {
        Array.Find(chests, static chest => chest.IsOpening)?.AddProgress(SecondsPerWin);
        crownChestController.AddProgress(CrownPerWin);
        Array.Find(chests, static chest => chest.Type == ChestTypes.None)?.AddChest((ChestTypes)Rng.Range((int)ChestTypes.Bronze, (int)ChestTypes.Diamond));
    }

    /// <summary>One chest opens at a time; one that is ready may always be emptied.</summary>
    public void TryOpenChest(int number)
    {
        if (chests[number].IsReady || !Array.Exists(chests, static chest => chest.IsOpening))
            chests[number].TryOpenChest();
    }
}
