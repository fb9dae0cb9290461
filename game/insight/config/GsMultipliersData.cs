using System.Collections.Generic;
using System.Globalization;

/// <summary>Makes ranges of opponents stronger or weaker without a new version of the game.</summary>
public sealed class GsMultipliersData : IRemoteRecord
{
    public string name = "";
    public List<OpponentGsMultiplier> multipliers = [];

    /// <summary>No factor may be so small that BigNumber rounds it to 0, because the race divides by the opponent's gear score.</summary>
    public bool IsSound() => multipliers?.TrueForAll(static row => row != null && float.IsFinite(row.m) && (row.m * (BigNumber)1).GetValue() > 0.0) == true;
}

/// <summary>The factor on the gear score of the opponents from id f to id t.</summary>
public sealed class OpponentGsMultiplier
{
    public int f;
    public int t;
    public float m;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"from: {f}, to: {t}, multiplier: {m}");
}
