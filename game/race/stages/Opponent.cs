using System.Collections.Generic;

/// <summary>One opponent of a stage: its strength and what it pays.</summary>
public sealed class Opponent
{
    /// <summary>Its number over all stages, from 1.</summary>
    public int id;

    /// <summary>Its number within the stage, from 1.</summary>
    public int numberInStage;

    public int stageNumber;
    public BigNumber rewardSoft;

    /// <summary>Its full strength. What it has left in the race is <see cref="OpponentController._gearScore"/>.</summary>
    public BigNumber gearScore;

    public UnitType rewardType = UnitType.Soft;
    public OpponentType type;

    /// <summary>Seconds in which a boss must be beaten; 0 for others.</summary>
    public float timeLimit;

    /// <summary>A cash truck.</summary>
    public bool bonusOpponent;

    public Opponent()
    {
    }

    /// <summary>A copy for the race. Its strength is adjusted by the remote configuration.</summary>
    public Opponent(Opponent copy)
    {
        id = copy.id;
        numberInStage = copy.numberInStage;
        stageNumber = copy.stageNumber;
        rewardSoft = copy.rewardSoft;
        gearScore = Adjusted(copy);
        type = copy.type;
        timeLimit = copy.timeLimit;
        bonusOpponent = copy.bonusOpponent;
    }

    public bool IsBoss => type == OpponentType.Boss;

    private static BigNumber Adjusted(Opponent opponent)
    {
        List<OpponentGsMultiplier>? rows = FirebaseRemoteHelper.gsMultipliersData?.multipliers;
        for (int i = 0; rows != null && i < rows.Count; i++)
        {
            if (rows[i].f <= opponent.id && opponent.id <= rows[i].t)
                return opponent.gearScore * rows[i].m;
        }
        return opponent.gearScore;
    }
}
