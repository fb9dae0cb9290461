/// <summary>The tabs of the bottom menu.</summary>
public enum MenuPanelEnum
{
    BasicUpgrades = 0,
    AscendUpgrades = 1,
    SkillsMenu = 2,
    CardsMenu = 3,
    PremiumShop = 4,
    None = 5,
}
