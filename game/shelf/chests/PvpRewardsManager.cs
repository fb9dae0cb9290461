using Engine;

/// <summary>Gives the rewards for a won duel: progress for the chests, another chest, and one of three covered prizes.</summary>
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
