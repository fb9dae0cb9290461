using Engine;

/// <summary>A row of the quests' table: what the player has to do, how often, and the reward.</summary>
public sealed class Challenge
{
    internal Challenge(Cells row)
    {
        configType = row.Word<ChallengeConfigType>(0);
        type = row.Word<ChallengeType>(1);
        int[] range = row.Ints(2);
        if (range.Length is not (1 or 2) || range[^1] < range[0])
            throw row.Fault(2, "is no target: one number, or the least and the most");
        (amountMin, amountMax) = (range[0], range[^1]);
        category = row.Word<ChallengeCategory>(3);
        reward = new ChallengeReward(row, 4);
        graphicId = row.Text(6);
        rerollCost = row.Int(7);
    }

    public ChallengeReward reward { get; }

    public ChallengeType type { get; }

    public ChallengeCategory category { get; }

    public ChallengeConfigType configType { get; }

    public int amountMin { get; }

    public int amountMax { get; }

    public string graphicId { get; }

    /// <summary>In diamonds.</summary>
    public int rerollCost { get; }

    /// <summary>A quest for stage or power begins with the player's record, any other quest with 0.</summary>
    public BigNumber Record => type switch
    {
        ChallengeType.beat_stage => PlayerDataController.maxRace.Value,
        ChallengeType.beat_performance => PlayerGearScoreController.GearScoreAmountMax,
        _ => 0,
    };

    /// <summary>A random number from the range. For cash it is multiplied by an opponent's reward.</summary>
    public BigNumber GetAmount()
    {
        int times = Rng.Range(amountMin, amountMax + 1);
        if (type is not (ChallengeType.cash_spending or ChallengeType.money_making))
            return times;
        return PerkRewards.OpponentReward() * times is { } cash && cash > 0 ? cash : times;
    }

    /// <summary>The target of a new quest. A quest for stage or power asks for a new record.</summary>
    public BigNumber NewGoal() => type switch
    {
        ChallengeType.beat_stage => Record + GetAmount(),
        ChallengeType.beat_performance => Record + (Record * GetAmount() / 100),
        _ => GetAmount(),
    };
}
