using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>Fifteen tuning numbers of the game, one a row, read by their place.</summary>
public class StartParametersContainer : ContentContainer
{
    private const int ValueCell = 2;

    private static StartParametersContainer? instance;

    private readonly List<float> startParameters = [];
    private bool asked;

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

    public static StartParametersContainer GetInstance() => instance ??= new StartParametersContainer();

    protected override void LoadContent(string[] count, string[] lines)
    {
        startParameters.Clear();
        for (int i = 1; i < lines.Length; i++)
        {
            string[] cells = lines[i].Split('\t');
            // A row that can't be read still takes its place, or all later ones would move.
            float value = 0f;
            if (cells.Length <= ValueCell || !float.TryParse(cells[ValueCell], NumberStyles.Float, CultureInfo.InvariantCulture, out value) || !float.IsFinite(value))
            {
                value = 0f;
                Log.Error($"Table {contentName}, row {i}: no number in cell {ValueCell}.");
            }
            startParameters.Add(value);
        }
    }

    /// <summary>Reads the table if nobody has yet: a start amount of 0 would be saved as the player's.</summary>
    private float Row(int index)
    {
        if (!init && !asked)
        {
            asked = true;
            Load();
        }
        return index < startParameters.Count ? startParameters[index] : 0f;
    }
}
