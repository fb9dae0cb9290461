using System;

/// <summary>What one purchase cost, as a negative amount, and when it was made.</summary>
public sealed record TimeAmount(DateTime time, BigNumber cash);
