using Engine;

/// <summary>Returns the path of an object in its scene: the names of all its parents, and its own.</summary>
public static class TransformExtensions
{
    public static string GetPath(this Transform transform) =>
        (transform.Parent == null ? "" : transform.Parent.GetPath()) + "/" + transform.Object.Name;
}
