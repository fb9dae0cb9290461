/// <summary>The kinds of boosts. <see cref="PerkManager.Perks"/> has those that a player can keep and use later.</summary>
public enum PerkType
{
    Soft = 1,
    CriticalNitro = 2,
    RandomBlueprint = 3,
    CarChange = 4,
    Collect1 = 5,
    Collect2 = 6,
    None = 7,
}
