using System;
using Engine;

/// <summary>The words on the tabs of the bottom menu.</summary>
public sealed class MenuTextButtonController : Component
{
    public TabBar bar = null!;

    private float fontSize = 100f;

    /// <summary>Marks one tab as chosen, or none with -1, and gives all words the size of the smallest.</summary>
    public void SetIcons(int index)
    {
        bar.Chosen = index;
        foreach (TabButton tab in bar.Tabs)
            fontSize = Math.Min(fontSize, tab.Label.ShownSize);
        foreach (TabButton tab in bar.Tabs)
        {
            tab.Label.AutoSize = false;
            tab.Label.FontSize = fontSize;
        }
    }

    /// <summary>Shows or hides the word of a tab. The text below a padlock always stays.</summary>
    public void SetTextButtonActive(int index, bool active) => bar.Tabs[index].Label.Object.Active = active || bar.Tabs[index].Condition.Length > 0;

    public void UnlockTextButton(int index) => SetTextButtonActive(index, true);
}
