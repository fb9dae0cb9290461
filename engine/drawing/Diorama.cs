using System.Numerics;

namespace Engine;

/// <summary>
/// A little world that moves by itself and knows nothing of the game's: its objects belong to no scene and get no steps.
/// So any thread can build it and draw it, one at a time, whatever the game is doing. A <see cref="DioramaPicture"/> shows it.
/// </summary>
public abstract class Diorama
{
    private readonly Scene nowhere = new(nameof(Diorama));

    protected Diorama(Daylight light)
    {
        Camera = Add(null).Object.AddAsleep<Camera>();
        Camera.Things = new DrawList();
        Camera.Light = light;
        Camera.Curvature = default(Curvature);
        Camera.Target = new RenderTarget(nameof(Diorama), 1, 1);
    }

    protected internal Camera Camera { get; }

    /// <summary>A second at which all that it has is in view. It is drawn unseen first, so that no later picture takes long.</summary>
    protected internal abstract float FullView { get; }

    /// <summary>Makes its objects, once; it may take its time.</summary>
    protected internal abstract void Build();

    /// <summary>Puts everything where it is so many seconds after the beginning.</summary>
    protected internal abstract void Pose(float seconds);

    protected Transform Add(Transform? parent, Vector3 place = default)
    {
        Transform made = new SceneObject(nameof(Diorama), parent, ui: false, nowhere).Transform;
        made.LocalPosition = place;
        return made;
    }

    protected MeshRenderer Add(Transform parent, Mesh mesh)
    {
        MeshRenderer made = Add(parent).Object.AddAsleep<MeshRenderer>();
        made.Mesh = mesh;
        Camera.Things.Meshes.Add(made);
        return made;
    }
}
