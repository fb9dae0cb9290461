/*
 * Shows one tab of a panel at a time and ties the panel to a WindowScope. Show picks the starting
 * tab, reveals the panel and opens the scope; Close works in the reverse order. The three tab
 * lists are matched by index, so entry i of each must belong to the same tab.
 */
using System.Collections.Generic;
using Engine;

/// <summary>A full-screen window with tabs.</summary>
public abstract class FullScreenMenu : Component, IClose
{
    public int tabActiveOnOpen;
    public List<SceneObject> tabsMenus = [];
    public List<Button> tabsButtons = [];
    public List<Label> tabsButtonsText = [];
    public Color activeTabColor = Color.White;
    public Color inactiveTabColor = Color.Hex(0xB3BEE8);
    public SceneObject panel = null!;

    private WindowScope? scope;

    public bool isActive => scope is { IsOpen: true };

    public virtual void Show()
    {
        SwitchTab(tabActiveOnOpen);
        panel.Active = true;
        // Made on the first Show and reused afterwards; until then it is null, which Close
        // tolerates.
        scope ??= new WindowScope(this, WindowHolds.Screen);
        scope.Open();
    }

    public virtual void Close()
    {
        scope?.Close();
        panel.Active = false;
        DeactivateTabs();
    }

    /// <summary>
    /// An id outside the lists, such as -1, hides every tab and leaves every button pressable.
    /// </summary>
    public void SwitchTab(int id)
    {
        for (int i = 0; i < tabsMenus.Count; i++)
            tabsMenus[i].Active = i == id;
        // The chosen tab's button can't be pressed again.
        for (int i = 0; i < tabsButtons.Count; i++)
            tabsButtons[i].Interactable = i != id;
        for (int i = 0; i < tabsButtonsText.Count; i++)
            tabsButtonsText[i].Color = i == id ? activeTabColor : inactiveTabColor;
    }

    public void DeactivateTabs()
    {
        foreach (SceneObject tab in tabsMenus)
            tab.Active = false;
    }

    protected override void OnCreated()
    {
        foreach (Button button in tabsButtons)
            button.DisabledColor = inactiveTabColor;
    }
}
