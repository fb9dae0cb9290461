using Engine;

/// <summary>A plain label that always shows the player's gear score.</summary>
public sealed class GearScore : Component
{
    public Label gs = null!;

    private BigNumber lastGearScore;

    protected override void OnStep()
    {
        BigNumber total = PlayerGearScoreController.GetTotalGearScore();
        if (total == lastGearScore)
            return;
        lastGearScore = total;
        gs.Text = total.GetAmount();
    }
}
