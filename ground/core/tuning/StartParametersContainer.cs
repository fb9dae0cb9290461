using System.Collections.Generic;

/// <summary>Numbers that tune the game, each found by the index of its row.</summary>
public class StartParametersContainer : ContentContainer
{
    private const int ValueCell = 2;

    private static StartParametersContainer? instance;

    private readonly Dictionary<int, float> startParameters = [];

    protected StartParametersContainer() => contentName = "starting_parameters";

    public BigNumber GetStartSoftCurrencyData() => Row(0);

    public BigNumber GetStartPremiumCurrencyData() => Row(1);

    public BigNumber GetStartAscendCurrencyData() => Row(2);

    public BigNumber GetStartCollectCurrencyData() => Row(3);

    /// <summary>Percent of the nitro gauge that a tap adds.</summary>
    public float GetGearChangeUpPerTapData() => Row(4);

    public float GetGearChangeDownPerSecondData() => Row(5);

    /// <summary>In percent, per tap.</summary>
    public float CriticalNitroChance() => Row(6);

    public float GetCriticalNitroValueData() => Row(7);

    public float GetCriticalNitroValueMaxData() => Row(8);

    public float GetCriticalNitroValueLossPerSecondData() => Row(9);

    /// <summary>In percent: how often an opponent is a cash truck.</summary>
    public float ChanceForGoldForOpponentMultiplierData() => Row(10);

    public float TournamentAscendMultiplierData() => Row(11);

    public float GrandPrixAscendMultiplierData() => Row(12);

    public BigNumber ChangeCarPremiumCost() => Row(13);

    /// <summary>Share of the gear score that each achievement level adds.</summary>
    public float AchievementPreformancebonus() => Row(14) / 100f;

    public static StartParametersContainer GetInstance() => Loaded(instance ??= new StartParametersContainer());

    /// <summary>A row that can't be read is left out, but still counts for the index of the rows after it.</summary>
    protected override void ReadRow(Cells row) => startParameters[row.Index] = row.Float(ValueCell);

    private float Row(int index) => startParameters.GetValueOrDefault(index);
}
