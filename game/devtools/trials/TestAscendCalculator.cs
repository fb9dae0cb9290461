using Engine;

/// <summary>What an ascend pays after so many opponents.</summary>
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
