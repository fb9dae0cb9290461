/*
 * Holds the shared lists that components such as MeshRenderer join in OnEnabled and leave in
 * OnDisabled; Reset empties them in place.
 */
using System.Collections.Generic;

namespace Engine;

/// <summary>All active components that cameras can see.</summary>
internal static class DrawList
{
    public static List<MeshRenderer> Meshes { get; } = [];

    public static List<Sprite> Sprites { get; } = [];

    public static List<Particles> Particles { get; } = [];

    public static void Reset()
    {
        Meshes.Clear();
        Sprites.Clear();
        Particles.Clear();
    }
}
