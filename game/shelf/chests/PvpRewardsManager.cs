using Engine;

/// <summary>
/// Gives the rewards for a won duel: another chest, and progress for the chests. The player also chooses one of three covered prizes, but
/// doesn't get it yet.
/// </summary>
public sealed class PvpRewardsManager : Component
{
    public readonly ChestsManager chestManager = new();

    public ChooseChestPopup chooseChestPopup = null!;

    public static int CalculateFamePoints() => 5;

    public void OnPvpWin()
    {
        chestManager.AddProgress();
        chestManager.AddChestToSlot();
        ChestChoose();
    }

    public void ChestChoose() => chooseChestPopup.Show();
}
