using Engine;

/// <summary>Gives the rewards for a won duel. One of them is a prize that the player chooses, but no code pays this prize yet.</summary>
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
