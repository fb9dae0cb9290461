/// <summary>One step of an achievement: its text, the value that it needs and its reward in diamonds.</summary>
public readonly record struct AchievmentData(string description, BigNumber amountReq, BigNumber reward);
