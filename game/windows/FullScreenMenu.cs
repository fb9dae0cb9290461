using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>A <see cref="Pane"/> with several views. The player chooses one with the row of buttons below the title.</summary>
public abstract class FullScreenMenu : Pane
{
    protected const float TabsHeight = 52f;

    public int tabActiveOnOpen;
    public List<SceneObject> tabsMenus = [];

    /// <summary>The row of buttons, for the badges on it.</summary>
    protected Segments Tabs { get; private set; } = null!;

    public virtual void Show()
    {
        SwitchTab(tabActiveOnOpen);
        Open();
    }

    /// <summary>Shows one view and hides the others. A number without a view, such as -1, hides them all.</summary>
    public void SwitchTab(int id)
    {
        for (int i = 0; i < tabsMenus.Count; i++)
            tabsMenus[i].Active = i == id;
        if (id >= 0 && id < tabsMenus.Count)
            Tabs.Choose(id);
    }

    public void DeactivateTabs() => SwitchTab(-1);

    protected override void OnGone() => DeactivateTabs();

    /// <summary>Makes an empty view for each tab. A text may begin with an icon: "list-checks:daily_quests".</summary>
    protected void AddTabs(params string[] textIds)
    {
        Tabs = Segments.Create(window, new string[textIds.Length]).Strip(HeaderHeight, TabsHeight, 12f, 12f);
        for (int i = 0; i < textIds.Length; i++)
            Tabs.SetText(i, Word(textIds[i]));
        Tabs.Changed += SwitchTab;
        foreach (string id in textIds)
        {
            tabsMenus.Add(SceneObject.Ui(id, window).Filling(top: HeaderHeight + TabsHeight + 12f));
        }
        DeactivateTabs();
    }

    private static string Word(string id)
    {
        int at = id.IndexOf(':', StringComparison.Ordinal);
        return at < 0 ? LocalizationManager.GetText(id) : $"<icon={id[..at]}> {LocalizationManager.GetText(id[(at + 1)..])}";
    }
}
