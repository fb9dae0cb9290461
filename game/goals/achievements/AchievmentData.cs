/// <summary>One step: its text, what it takes and the diamonds it pays.</summary>
public readonly record struct AchievmentData(string description, BigNumber amountReq, BigNumber reward);
