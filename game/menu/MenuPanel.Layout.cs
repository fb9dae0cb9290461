/*
 * Builds the sliding panel and its bar of tabs, and fills the fields that the rest of the class
 * works with. Build makes the panel with the upgrades in it and three empty tabs; BuildTabs then
 * adds the bar with its word and padlock controllers. Both must run before OnCreated, which
 * activates the tabs and sets the padlocks through these fields.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class MenuPanel
{
    /// <summary>The panel's height with the bar of tabs, in units of the design. Leaves the player's car visible.</summary>
    private const float Height = 659f;

    public static MenuPanel Build(Transform parent)
    {
        Shape face = Pictures.Panel(parent, Surfaces.Drawer, nameof(MenuPanel));
        // The panel spans the parent's width, and its position is that of its lower edge, measured
        // from the parent's middle. OpenY relies on this: on a canvas 1000 units high, -500 puts
        // the lower edge at the bottom of the screen.
        face.Rect.AnchorMin = new(0f, 0.5f);
        face.Rect.AnchorMax = new(1f, 0.5f);
        face.Rect.Pivot = new(0.5f, 0f);
        face.Rect.SizeDelta = Look.Px(0f, Height);
        face.Object.Add<Cover>().Open = Surfaces.Drawer.Corner;
        var panel = face.Object.Add<MenuPanel>();
        // SetInput switches the raycasters in this list, so one left out would still take taps
        // while the panel is closed.
        panel.canvasParent.Add(face.Object.Add<Raycaster>());
        Transform inside = face.Transform;
        Pictures.Surface(inside, PartSurfaces.Grip, "Grip").Held(Align.Top, 0f, 7f, 56f, 5f);
        panel.basicUpgrades = BasicUpgradeItemsController.Build(inside).Object;
        panel.ascendUpgrades = Tab(inside, "Crew");
        panel.skillsMenu = Tab(inside, "Skills");
        panel.cardsMenu = Tab(inside, "Cards");
        ActionButton close = ActionButton.Square(inside, "MenuClose", "x").Held(Align.TopRight, 14f, 20f, 44f, 44f);
        close.Clicked += panel.Close;
        panel.closeButton = close.Object;
        panel.unlockCrewFade = SceneObject.Ui("CrewFade", inside);
        panel.openSound = Sounds.Add(face.Object, "tab", GameMixer.Instance.Interface);
        panel.slideSound = Sounds.Add(face.Object, "slide", GameMixer.Instance.Interface);
        return panel;
    }

    /// <summary>Builds the bar of tabs. It is in front of the panel, which slides up behind it.</summary>
    public void BuildTabs(Transform parent)
    {
        TabBar bar = TabBar.Create(parent);
        buttonsBar = bar.Rect;
        GUIController gui = parent.Object.Need<GUIController>();
        // The order of the tabs must match MenuPanelTabs.Place and the padlocks' texts. The crew
        // comes third, at place 2, although its enum value is 1.
        Tab(bar, "engine", "menu_upgrades", "TabUpgrades").Clicked += gui.BasicUpgradesButton;
        Tab(bar, "lightning", "menu_skills", "TabSkills").Clicked += gui.SkillsMenuButton;
        Tab(bar, "users-three", "menu_crew", "TabCrew").Clicked += gui.AscendUpgradesButton;
        Tab(bar, "cards-three", "menu_cards", "TabCards").Clicked += gui.CardsMenuButton;
        Tab(bar, "storefront", "menu_shop", "TabShop", Palette.Amber).Clicked += () =>
        {
            // If the panel is open, the shop closes it, which makes the same sound.
            if (!isShow)
                openSound.Play();
            gui.PremiumShopButton();
        };
        textButtonController = bar.Object.Add<MenuTextButtonController>();
        textButtonController.bar = bar;
        // The controller goes through five places and uses each as an index into bar.Tabs, so the
        // bar needs all five tabs.
        lockerController = bar.Object.Add<MenuLockerController>();
        lockerController.bar = bar;
    }

    private static SceneObject Tab(Transform parent, string name) => SceneObject.Ui(name, parent).Filling();

    private static TabButton Tab(TabBar bar, string icon, string textId, string name, Color? color = null)
    {
        TabButton tab = bar.Add(icon, "", name, color);
        // The word is set by a function instead of a fixed string, so each run looks the text up
        // again.
        Wording.Of(tab, () => tab.Text = LocalizationManager.GetText(textId));
        return tab;
    }
}
