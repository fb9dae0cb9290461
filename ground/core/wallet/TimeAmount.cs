using System;

/// <summary>What one purchase took from a currency, and when.</summary>
public sealed record TimeAmount(DateTime time, BigNumber cash);
