/// <summary>What a place for chests holds.</summary>
public enum ChestTypes
{
    None,
    Bronze,
    Silver,
    Gold,
    Diamond,
}
