using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>The bar of tabs at the lower edge of the screen. The chosen tab is an amber button that stands out.</summary>
public sealed class TabBar : Component
{
    /// <summary>In the units of the design; <see cref="Look"/> converts them.</summary>
    public const float Height = 84f;

    private readonly List<TabButton> tabs = [];

    public IReadOnlyList<TabButton> Tabs => tabs;

    /// <summary>The index of the chosen tab; -1 for none.</summary>
    public int Chosen
    {
        get;
        set
        {
            field = value;
            for (int i = 0; i < tabs.Count; i++)
                tabs[i].IsChosen = i == value;
        }
    } = -1;

    public static TabBar Create(Transform parent)
    {
        Shape face = Pictures.Surface(parent, Surfaces.TabBar, "Tab bar").LowerStrip(0f, Height);
        face.Object.Add<Cover>().Open = Look.Px(2f);
        return face.Object.Add<TabBar>();
    }

    public TabButton Add(string icon, string text, string name, Color? color = null)
    {
        TabButton tab = TabButton.Create(Transform, icon, text, name, color);
        tabs.Add(tab);
        // A little air at the sides of the screen.
        float edge = Look.Px(8f);
        for (int i = 0; i < tabs.Count; i++)
        {
            RectTransform rect = tabs[i].Rect;
            rect.AnchorMin = new Vector2((float)i / tabs.Count, 0f);
            rect.AnchorMax = new Vector2((i + 1f) / tabs.Count, 1f);
            rect.SizeDelta = new Vector2(-edge * 2f / tabs.Count, 0f);
            rect.AnchoredPosition = new Vector2(edge * (1f - ((i + 0.5f) * 2f / tabs.Count)), 0f);
        }
        return tab;
    }
}
