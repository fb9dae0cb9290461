using System.Numerics;

namespace Engine;

/// <summary>Finds what lies on top at a place: the reverse of the order in which things are drawn.</summary>
internal static class HitTest
{
    /// <summary>The topmost element that is not air to taps.</summary>
    public static RectTransform? Find(Vector2 point)
    {
        Layouts.Settle();
        for (int i = UiRoot.All.Count - 1; i >= 0; i--)
        {
            if (Find(UiRoot.All[i].Rect, point, interactable: true) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Whether all groups above an element let its controls work.</summary>
    public static bool IsInteractable(Transform element)
    {
        for (Transform? t = element; t != null; t = t.Parent)
        {
            if (t is not RectTransform { Parts.Group: { } group })
                continue;
            if (!group.Interactable)
                return false;
            if (group.IgnoresParents)
                return true;
        }
        return true;
    }

    private static RectTransform? Find(RectTransform element, Vector2 point, bool interactable)
    {
        ElementParts parts = element.Parts;
        if (parts.Raycaster is { Enabled: false })
            return null;
        if (parts.Group is { } group)
        {
            if (!group.BlocksInput || group.Opacity <= 0f)
                return null;
            interactable = group.Interactable && (interactable || group.IgnoresParents);
        }
        if (parts.Mask == null || element.Contains(point))
        {
            for (int i = element.ChildCount - 1; i >= 0; i--)
            {
                if (element.GetChild(i) is RectTransform { Object: { ActiveInTree: true, IsDestroyed: false } } child
                    && Find(child, point, interactable) is { } found)
                    return found;
            }
        }
        return IsSolid(element, interactable) && element.Contains(point) ? element : null;
    }

    private static bool IsSolid(RectTransform element, bool interactable)
    {
        for (Graphic? g = element.Parts.Graphic; g != null; g = g.Next)
        {
            if (g.CatchesTaps)
                return true;
        }
        System.Collections.Generic.IReadOnlyList<Component> components = element.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is IPointerHandler handler && components[i].Live && (handler is not IControl control || (control.Interactable && interactable)))
                return true;
        }
        return false;
    }
}
