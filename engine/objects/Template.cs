using System;

namespace Engine;

/// <summary>Makes copies of an object tree; each copy is built whole, so its references point into itself.</summary>
public sealed class Template<T>(string name, Func<Transform?, T> build)
    where T : Component
{
    public string Name { get; } = name;

    public T Create(Transform? parent = null) => World.Build(() => build(parent));
}
