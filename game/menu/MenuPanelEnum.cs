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

/// <summary>The places of the tabs in the bar.</summary>
public static class MenuPanelTabs
{
    /// <summary>The tab's place in the bar, from 0 on the left. Padlocks use this number, not the enum's value.</summary>
    public static int Place(this MenuPanelEnum tab) => tab switch
    {
        MenuPanelEnum.SkillsMenu => 1,
        MenuPanelEnum.AscendUpgrades => 2,
        MenuPanelEnum.None => -1,
        _ => (int)tab,
    };
}
