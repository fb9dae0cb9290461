using System.Collections.Generic;

namespace Engine;

/// <summary>The name and the root objects of a scene.</summary>
public sealed class Scene(string name)
{
    private readonly List<SceneObject> roots = [];

    public string Name { get; } = name;

    public IReadOnlyList<SceneObject> Roots => roots;

    internal Construction? Construction { get; set; }

    /// <summary>Call this while the scene is being built: then the component's OnCreated runs after those of all components added so far.</summary>
    public void CreateLast(Component component) => Construction?.ListLast(component);

    internal void AddRoot(SceneObject o) => roots.Add(o);

    internal void RemoveRoot(SceneObject o) => roots.Remove(o);
}
