using Engine;

/// <summary>Marks a row of the shop as a special boost; by itself it does nothing.</summary>
public sealed class SpecialBoostItem : Component;
