/// <summary>A kind of boost in the table.</summary>
public sealed class PerkData
{
    /// <summary>What the ids of its texts begin with.</summary>
    public string description = "";
}
