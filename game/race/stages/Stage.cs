using System.Collections.Generic;

/// <summary>A queue of opponents, the last of them a boss.</summary>
public sealed class Stage
{
    /// <summary>The number of opponents in each stage, before any bonus makes it shorter.</summary>
    public const int Size = 20;

    public int stageNumber;
    public List<Opponent> opponents;

    /// <summary>The number of opponents in the whole stage, including those that the crew has removed from <see cref="opponents"/>.</summary>
    public int opponentsInStage;

    public Stage() => opponents = [];

    public Stage(Stage copy)
    {
        stageNumber = copy.stageNumber;
        opponentsInStage = copy.opponentsInStage;
        opponents = new List<Opponent>(copy.opponents.Count);
        foreach (Opponent opponent in copy.opponents)
            opponents.Add(new Opponent(opponent));
    }

    /// <summary>Finds an opponent of this stage by its id. Stage 1 has the ids 1 to 20, stage 2 has 21 to 40, and so on.</summary>
    public Opponent GetOpponent(int opponentID)
    {
        int place = opponentID % Size;
        return opponents[(place == 0 ? Size : place) - 1];
    }
}
