/// <summary>What a pack of the catalogue holds.</summary>
public enum IAPType
{
    None = 0,
    CurrencyPremium = 1,
    MixedCar = 2,
    CurrencyPremiumCollect = 3,
    MixedCollect = 4,
    MixedAscend = 5,
    MixedGuild = 6,
    DoublePack = 7,
    MythicPackCollect = 8,
    MythicPackPremium = 9,
}
