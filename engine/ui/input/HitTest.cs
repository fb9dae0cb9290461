using System.Numerics;

namespace Engine;

/// <summary>Finds the topmost element at a point. It searches in the reverse of the drawing order.</summary>
internal static class HitTest
{
    /// <summary>The least width and height of a control for taps, in UI units. Smaller controls take taps beside them, too.</summary>
    private const float Fingertip = 62f;

    /// <summary>How far outside the game's rectangle a tap may be, in UI units. Rounding can move a tap at the edge slightly outside.</summary>
    private const float Rim = 0.5f;

    /// <summary>The topmost element that takes taps at a point. If it is no control, a small control close by gets the tap instead.</summary>
    public static RectTransform? Find(Vector2 point)
    {
        if (DevGui.HitAt(point) is { } tool)
            return tool;
        // In a wide window, hidden elements may wait beside the game: they must get no taps.
        if (point != Vector2.Clamp(point, new Vector2(-Rim), Screen.UiSize + new Vector2(Rim)))
            return null;
        Layouts.Settle();
        RectTransform? exact = FindIn(point, grown: false);
        if (exact != null && exact.Object.Get<IControl>() != null)
            return exact;
        RectTransform? near = FindIn(point, grown: true);
        return near != null && near.Object.Get<IControl>() != null ? near : exact;
    }

    /// <summary>Whether the groups on an element and above it let its controls work.</summary>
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

    private static RectTransform? FindIn(Vector2 point, bool grown)
    {
        for (int i = UiRoot.All.Count - 1; i >= 0; i--)
        {
            if (Find(UiRoot.All[i].Rect, point, interactable: true, grown) is { } found)
                return found;
        }
        return null;
    }

    private static RectTransform? Find(RectTransform element, Vector2 point, bool interactable, bool grown)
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
                    && Find(child, point, interactable, grown) is { } found)
                    return found;
            }
        }
        return IsSolid(element, interactable) && Covers(element, point, grown) ? element : null;
    }

    private static bool Covers(RectTransform element, Vector2 point, bool grown)
    {
        if (!grown || element.Object.Get<IControl>() == null)
            return element.Contains(point);
        Vector3 at = element.ToLocal(new Vector3(point, 0f));
        Vector2 more = Vector2.Max(Vector2.Zero, (new Vector2(Fingertip) - element.Size) / 2f);
        Vector2 min = element.Min - more;
        Vector2 max = element.Max + more;
        return at.X >= min.X && at.Y >= min.Y && at.X <= max.X && at.Y <= max.Y;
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
