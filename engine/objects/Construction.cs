using System.Collections.Generic;

namespace Engine;

/// <summary>A scene or template that is being built. Its components become active only when all of them exist.</summary>
internal sealed class Construction(Scene scene)
{
    private readonly List<Component> listed = [];

    public Scene Scene { get; } = scene;

    public void List(Component component)
    {
        component.Waiting = true;
        listed.Add(component);
    }

    /// <summary>Moves a component to the end of the creation order.</summary>
    public void ListLast(Component component)
    {
        listed.Remove(component);
        listed.Add(component);
    }

    public void Open()
    {
        foreach (Component c in listed)
        {
            if (!c.IsDestroyed)
                World.Register(c);
        }
        foreach (Component c in listed)
        {
            c.Waiting = false;
            c.RefreshState();
        }
    }
}
