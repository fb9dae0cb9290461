using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Whether a scene object or component still exists.</summary>
public static class Life
{
    /// <summary>False for null and for a destroyed object or component, even before <c>OnDestroyed</c> has run.</summary>
    public static bool Alive([NotNullWhen(true)] object? thing) => thing switch
    {
        null => false,
        SceneObject o => !o.IsDestroyed,
        Component c => !c.IsDestroyed,
        Transform t => !t.Object.IsDestroyed,
        _ => true,
    };
}
