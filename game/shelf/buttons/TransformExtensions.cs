using Engine;

/// <summary>Tells where an object stands in its scene.</summary>
public static class TransformExtensions
{
    public static string GetPath(this Transform transform) =>
        (transform.Parent == null ? "" : transform.Parent.GetPath()) + "/" + transform.Object.Name;
}
