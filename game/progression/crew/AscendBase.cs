/// <summary>A crew member as the screens show it.</summary>
/// <param name="upgradelv">0 if the member isn't hired.</param>
/// <param name="ascendUpgradeCost">The price of the next level; 0 at the highest.</param>
/// <param name="currentBonus">The member's bonus now. It includes the levels that the member's card adds.</param>
public readonly record struct AscendBase(AscendType type, int upgradelv, BigNumber ascendUpgradeCost, float currentBonus, float nextBonus)
{
    public int upgradeid => (int)type;
}
