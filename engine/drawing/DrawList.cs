using System.Collections.Generic;

namespace Engine;

/// <summary>Everything that a camera may see.</summary>
internal sealed class DrawList
{
    /// <summary>What is active in the loaded scenes.</summary>
    public static DrawList World { get; } = new();

    public List<MeshRenderer> Meshes { get; } = [];

    public List<Sprite> Sprites { get; } = [];

    public List<Particles> Particles { get; } = [];

    public List<DioramaPicture> Dioramas { get; } = [];

    public static void Reset()
    {
        World.Meshes.Clear();
        World.Sprites.Clear();
        World.Particles.Clear();
        World.Dioramas.Clear();
    }
}
