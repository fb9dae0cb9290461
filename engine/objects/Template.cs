using System;

namespace Engine;

/// <summary>Makes copies of an object tree. Each copy is built separately, so its references lead to its own objects.</summary>
public sealed class Template<T>(string name, Func<Transform?, T> build)
    where T : Component
{
    public string Name { get; } = name;

    public T Create(Transform? parent = null) => World.Build(() => build(parent));
}
