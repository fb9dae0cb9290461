using System.Collections.Generic;

namespace Engine;

/// <summary>A component that updates its layout when something that the layout depends on has changed.</summary>
internal interface ILaidOut
{
    bool IsAsked { get; set; }

    int Depth { get; set; }

    void LayOut();
}

/// <summary>Updates changed layouts only when a size or place is needed. The deepest elements come first.</summary>
internal static class Layouts
{
    // No tree is as deep as this. If there are more rounds, two elements depend on each other's size.
    private const int MostRounds = 100;

    private static List<ILaidOut> asked = [];
    private static List<ILaidOut> now = [];
    private static bool isRunning;

    /// <summary>Marks a layout to be updated. Several calls cause one update.</summary>
    public static void Ask(ILaidOut one)
    {
        if (one.IsAsked)
            return;
        one.IsAsked = true;
        asked.Add(one);
    }

    /// <summary>Marks the layouts that depend on the size of an element: its own and its parent's.</summary>
    public static void SizeChanged(RectTransform rect)
    {
        OwnSizeChanged(rect);
        if (rect.Parent is RectTransform { Parts.Layout: { } outer })
            Ask(outer);
    }

    public static void OwnSizeChanged(RectTransform rect)
    {
        ElementParts parts = rect.Parts;
        if (parts.Layout != null)
            Ask(parts.Layout);
        if (parts.Scroller != null)
            Ask(parts.Scroller);
        if (parts.Fitting is { Fit: LabelFit.Height, Wraps: true } label)
            Ask(label);
    }

    /// <summary>Updates all marked layouts. While a tree of objects is being built, they stay marked.</summary>
    public static void Settle()
    {
        if (asked.Count == 0 || isRunning || World.Building != null)
            return;
        isRunning = true;
        try
        {
            for (int round = 0; asked.Count > 0; round++)
            {
                if (round == MostRounds)
                {
                    Log.Error($"The layout of '{(asked[0] as Component)?.Object.Name}' does not come to rest.");
                    break;
                }
                RunRound();
            }
        }
        finally
        {
            foreach (ILaidOut one in asked)
                one.IsAsked = false;
            asked.Clear();
            isRunning = false;
        }
    }

    public static void Reset()
    {
        asked.Clear();
        now.Clear();
    }

    private static void RunRound()
    {
        (asked, now) = (now, asked);
        for (int i = 0; i < now.Count; i++)
            now[i].Depth = DepthOf((Component)now[i]);
        now.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
        for (int i = 0; i < now.Count; i++)
        {
            now[i].IsAsked = false;
            if (now[i] is Component { IsDestroyed: false, Live: true })
                now[i].LayOut();
        }
        now.Clear();
    }

    private static int DepthOf(Component component)
    {
        int depth = 0;
        for (Transform? t = component.Object.Transform; t != null; t = t.Parent)
            depth++;
        return depth;
    }
}
