/*
 * Keeps the components that get one kind of frame step in calling order, and calls that step on
 * them. Add and Dropped only note a change; Run applies the notes through Settle before it walks
 * the list, so steps that switch components on or off don't shift the items under the loop. The
 * kind's bit in ListedIn marks a component as queued or listed, until Settle drops it.
 */
using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The components that get one kind of frame step, by order number, then by age.</summary>
internal sealed class StepList(StepKinds kind)
{
    private readonly List<Component> items = [];
    private readonly List<Component> incoming = [];
    private bool dropped;

    public void Add(Component component)
    {
        // A component switched off and on again between two passes still has its bit, so it keeps
        // its place and isn't queued twice.
        if ((component.Steps & kind) == 0 || (component.ListedIn & kind) != 0)
            return;
        component.ListedIn |= kind;
        incoming.Add(component);
    }

    /// <summary>Call this when a component was switched off: the next pass removes it from the list first.</summary>
    public void Dropped() => dropped = true;

    public void Run()
    {
        Settle();
        List<Component> list = items;
        FrameCosts? costs = Loop.Costs;
        costs?.BeginSteps();
        for (int i = 0; i < list.Count; i++)
        {
            Component component = list[i];
            // An earlier step in this pass may have switched off or destroyed this component,
            // which stays listed until the next Settle.
            if (!component.Live || !component.Started || component.IsDestroyed)
                continue;
            // An exception is logged here, so the remaining components still get their step.
            try
            {
                switch (kind)
                {
                    case StepKinds.Step:
                        component.OnStep();
                        break;
                    case StepKinds.Fixed:
                        component.OnFixedStep();
                        break;
                    case StepKinds.DevGui:
                        component.OnDevGui();
                        break;
                    default:
                        component.OnAfterStep();
                        break;
                }
            }
            catch (Exception e)
            {
                Log.Error($"{component.GetType().Name} on '{component.Object.Name}', frame step", e);
            }
            costs?.EndStep(component);
        }
    }

    public void Clear()
    {
        items.Clear();
        incoming.Clear();
        dropped = false;
    }

    private void Settle()
    {
        // Live items move forward in unchanged order: with B off, A B C becomes A C C, then the
        // last one is cut.
        if (dropped)
        {
            dropped = false;
            int kept = 0;
            for (int i = 0; i < items.Count; i++)
            {
                Component c = items[i];
                if (c.Live)
                    items[kept++] = c;
                else
                    c.ListedIn &= ~kind;
            }
            items.RemoveRange(kept, items.Count - kept);
        }
        for (int i = 0; i < incoming.Count; i++)
        {
            Component c = incoming[i];
            // A component switched off while queued loses its bit, so that a later Add accepts it.
            if (c.Live)
                items.Insert(PlaceOf(c), c);
            else
                c.ListedIn &= ~kind;
        }
        incoming.Clear();
    }

    /// <summary>
    /// Binary search, which needs sorted items. With order/age 0/3, 0/8, 5/1, a new 0/9 gets index
    /// 2.
    /// </summary>
    private int PlaceOf(Component component)
    {
        int low = 0;
        int high = items.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            Component other = items[middle];
            bool before = other.Order < component.Order || (other.Order == component.Order && other.Age < component.Age);
            if (before)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }
}
