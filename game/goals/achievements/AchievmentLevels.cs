using System;
using System.Collections.Generic;

/// <summary>The steps of one achievement, from the first to the last.</summary>
public sealed class AchievmentLevels
{
    public readonly List<AchievmentData> levels = [];

    public int GetMaxLevel() => levels.Count;

    /// <summary>The text of a step. When all steps are claimed, it is the text of the last one.</summary>
    public string GetDescription(int level) => Shown(level).description ?? "";

    public BigNumber GetAmountReqForDesc(int level) => Shown(level).amountReq;

    public BigNumber GetAmountReq(int level) => At(level).amountReq;

    public BigNumber GetReward(int level) => At(level).reward;

    private AchievmentData Shown(int level) => At(Math.Min(level, levels.Count - 1));

    private AchievmentData At(int level) => level >= 0 && level < levels.Count ? levels[level] : default;
}
