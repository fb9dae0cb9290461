using System.Collections.Generic;

namespace Engine;

/// <summary>Everything active that cameras may see.</summary>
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
