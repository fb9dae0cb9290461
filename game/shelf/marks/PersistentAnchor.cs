/*
 * Keeps one scene object that survives scene loads; the first Create or Get makes it, and later
 * calls find the flag set and reuse its transform.
 */
using Engine;

/// <summary>The parent of components that must outlive scene loads.</summary>
public static class PersistentAnchor
{
    private static bool created;
    private static Transform? anchor;

    public static void Create()
    {
        if (created)
            return;
        var holder = new SceneObject("PersistentAnchor");
        holder.Survive();
        anchor = holder.Transform;
        created = true;
    }

    public static Transform Get()
    {
        if (!created)
            Create();
        return anchor!;
    }
}
