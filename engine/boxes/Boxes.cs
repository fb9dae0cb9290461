/*
 * Keeps the enabled boxes in one list for two uses: ray casts and contact reports. Cast tests the
 * ray in each box's own space, so turned boxes are hit exactly. RunContacts compares world-aligned
 * bounds instead, and tells both boxes of a pair that didn't touch in the previous run. Two sets
 * hold the pairs of this run and the last, and swap roles at the end.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>The nearest box that a ray has hit.</summary>
public readonly record struct RayHit(Box Box, float Distance, Vector3 Point);

/// <summary>All active boxes. Finds the box that a ray hits, and reports when one box enters another.</summary>
public static class Boxes
{
    private static readonly List<Box> active = [];
    private static HashSet<(Box, Box)> touching = [];
    private static HashSet<(Box, Box)> touchedBefore = [];

    /// <summary>Finds the nearest box that a ray hits. Only boxes in the given layers count.</summary>
    public static bool Cast(Vector3 origin, Vector3 direction, float length, out RayHit hit, int layers = -1)
    {
        hit = default;
        float nearest = length;
        bool found = false;
        Vector3 unit = Vector3.Normalize(direction);
        for (int i = 0; i < active.Count; i++)
        {
            Box box = active[i];
            // A layer is a bit number: layer 3 matches a mask of 8, and the default -1 matches
            // all. A matrix without an inverse, such as one with a scale of zero, can't be hit.
            if ((layers & (1 << box.Object.Layer)) == 0 || !Matrix4x4.Invert(box.Transform.WorldMatrix, out Matrix4x4 inverse))
                continue;
            Vector3 from = Vector3.Transform(origin, inverse) - box.Center;
            // Not normalized again, so distances stay in world units. For a box of size 1 scaled
            // by 2, a ray from x = -5 starts at -2.5 and moves 0.5 per unit: (-0.5 + 2.5) / 0.5
            // gives 4, the distance to the face at -1.
            Vector3 along = Vector3.TransformNormal(unit, inverse);
            if (!Hits(from, along, box.Size * 0.5f, out float at) || at > nearest)
                continue;
            nearest = at;
            hit = new RayHit(box, at, origin + (unit * at));
            found = true;
        }
        return found;
    }

    internal static void Add(Box box) => active.Add(box);

    internal static void Remove(Box box) => active.Remove(box);

    internal static void RunContacts()
    {
        // With old pairs left, the run must go on even without boxes, or those pairs would still
        // count as touching later.
        if (active.Count < 2 && touchedBefore.Count == 0)
            return;
        touching.Clear();
        int count = active.Count;
        for (int i = 0; i < count && i < active.Count; i++)
        {
            Box a = active[i];
            (Vector3 minA, Vector3 maxA) = a.Bounds();
            for (int j = i + 1; j < count && j < active.Count; j++)
            {
                Box b = active[j];
                (Vector3 minB, Vector3 maxB) = b.Bounds();
                // Boxes whose bounds just meet count as touching, because only a real gap skips
                // the pair.
                if (maxA.X < minB.X || maxB.X < minA.X || maxA.Y < minB.Y || maxB.Y < minA.Y || maxA.Z < minB.Z || maxB.Z < minA.Z)
                    continue;
                touching.Add((a, b));
            }
        }
        foreach ((Box a, Box b) in touching)
        {
            // A box that was disabled and enabled again moves to the end of the list, which can
            // turn the order of a pair around.
            if (touchedBefore.Contains((a, b)) || touchedBefore.Contains((b, a)))
                continue;
            Tell(a, b);
            Tell(b, a);
        }
        (touching, touchedBefore) = (touchedBefore, touching);
    }

    internal static void Reset()
    {
        active.Clear();
        touching.Clear();
        touchedBefore.Clear();
    }

    private static void Tell(Box box, Box other)
    {
        // Checked before each call, since an earlier handler may have disabled either box.
        if (!box.ActiveAndEnabled || !other.ActiveAndEnabled)
            return;
        IReadOnlyList<Component> components = box.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (!components[i].ActiveAndEnabled)
                continue;
            try
            {
                components[i].OnBoxEntered(other);
            }
            catch (Exception e)
            {
                Log.Error($"{components[i].GetType().Name} on '{box.Object.Name}', contact", e);
            }
        }
    }

    private static bool Hits(Vector3 from, Vector3 along, Vector3 half, out float at)
    {
        // Starting at 0 ignores what lies behind the origin, and gives distance 0 if the ray
        // starts inside the box.
        float enter = 0f;
        float leave = float.MaxValue;
        for (int axis = 0; axis < 3; axis++)
        {
            float f = from[axis];
            float d = along[axis];
            // A ray parallel to these two faces never crosses them: it misses if it starts outside
            // of them, otherwise this axis sets no limit.
            if (MathF.Abs(d) < 1e-8f)
            {
                if (MathF.Abs(f) > half[axis])
                {
                    at = 0f;
                    return false;
                }
                continue;
            }
            float t1 = (-half[axis] - f) / d;
            float t2 = (half[axis] - f) / d;
            // The ray is inside the box only while it is between the faces of all axes. Spans of 2
            // to 5 and 3 to 4 give a hit at 3; 2 to 5 and 6 to 7 give none.
            enter = MathF.Max(enter, MathF.Min(t1, t2));
            leave = MathF.Min(leave, MathF.Max(t1, t2));
        }
        at = enter;
        return enter <= leave;
    }
}
