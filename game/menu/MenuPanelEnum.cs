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

/// <summary>Where the tabs stand.</summary>
public static class MenuPanelTabs
{
    /// <summary>The place in the bar from the left, which padlocks and words count by; -1 for none.</summary>
    public static int Place(this MenuPanelEnum tab) => tab switch
    {
        MenuPanelEnum.SkillsMenu => 1,
        MenuPanelEnum.AscendUpgrades => 2,
        MenuPanelEnum.None => -1,
        _ => (int)tab,
    };
}
