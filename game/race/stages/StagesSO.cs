using System;
using System.Collections.Generic;
using System.Globalization;

/// <summary>All stages of the game, as the designers wrote them.</summary>
public sealed class StagesSO
{
    public List<Stage> stages = [];

    /// <summary>Reads the asset: a line of titles, then one line for each opponent, stage by stage.</summary>
    public static StagesSO Parse(string text)
    {
        var asset = new StagesSO();
        bool titles = true;
        foreach (ReadOnlySpan<char> line in text.AsSpan().EnumerateLines())
        {
            if (!titles && !line.IsEmpty)
                asset.Add(line);
            titles = false;
        }
        return asset;
    }

    /// <summary>A copy, so that a race may change it.</summary>
    public Stage GetStage(int stageNumber) => new(stages[stageNumber - 1]);

    /// <summary>A copy of one opponent.</summary>
    public Opponent GetOpponent(int stageID, int opponentID) => new(stages[stageID - 1].GetOpponent(opponentID));

    private void Add(ReadOnlySpan<char> line)
    {
        Span<Range> cells = stackalloc Range[7];
        if (line.Split(cells, '\t') != 6)
            throw new FormatException($"An opponent has six cells, not: {line}");
        int stageNumber = int.Parse(line[cells[0]], CultureInfo.InvariantCulture);
        if (stageNumber > stages.Count)
            stages.Add(new Stage { stageNumber = stageNumber });
        Stage stage = stages[stageNumber - 1];
        int number = int.Parse(line[cells[1]], CultureInfo.InvariantCulture);
        stage.opponents.Add(new Opponent
        {
            id = ((stageNumber - 1) * Stage.Size) + number,
            numberInStage = number,
            stageNumber = stageNumber,
            type = Enum.Parse<OpponentType>(line[cells[2]]),
            gearScore = double.Parse(line[cells[3]], CultureInfo.InvariantCulture),
            rewardSoft = double.Parse(line[cells[4]], CultureInfo.InvariantCulture),
            timeLimit = float.Parse(line[cells[5]], CultureInfo.InvariantCulture),
        });
        stage.opponentsInStage = stage.opponents.Count;
    }
}
