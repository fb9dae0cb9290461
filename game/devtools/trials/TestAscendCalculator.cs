using Engine;

/// <summary>Shows what an ascend pays after a number of opponents.</summary>
public sealed class TestAscendCalculator : Component
{
    public int opponent = 1;
    public int stage = 1;
    public string ascendAmount = "";

    protected override void OnStep()
    {
        stage = opponent / Stage.Size;
        ascendAmount = AscendManager.CalculateAscendRewardByStages(stage).GetAmount();
    }
}
