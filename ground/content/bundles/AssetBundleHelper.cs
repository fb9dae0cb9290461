using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>Puts copies of templates into the scene, and writes lists as texts for debugging.</summary>
public static class AssetBundleHelper
{
    public static string ToPrintableString<T>(IReadOnlyList<T>? list, bool vertical = false) => Print(list, '[', ']', vertical);

    public static string ToPrintableString<T>(T[]? array, bool vertical = false) => Print(array, '{', '}', vertical);

    /// <summary>Makes a copy of a template. The position is relative to the anchor, if there is one.</summary>
    public static SceneObject? SpawnLocal(ObjectTemplate? template, Transform? anchor, Vector3 pos)
    {
        if (template?.Create() is not { } copy)
            return null;
        if (anchor != null)
            copy.Transform.SetParent(anchor, keepWorld: false);
        copy.Transform.LocalPosition = pos;
        return copy;
    }

    public static SceneObject? SpawnLocal(string path, Transform? anchor, Vector3 pos) => SpawnLocal(ObjectTemplate.Load(path), anchor, pos);

    public static T? SpawnLocal<T>(ObjectTemplate? template, Transform? anchor, Vector3 pos)
        where T : Component => SpawnLocal(template, anchor, pos)?.Get<T>();

    public static T? SpawnLocal<T>(string path, Transform? anchor, Vector3 pos)
        where T : Component => SpawnLocal(path, anchor, pos)?.Get<T>();

    public static SceneObject? Spawn(ObjectTemplate? template, Vector3 pos) => SpawnLocal(template, null, pos);

    public static SceneObject? Spawn(string path, Vector3 pos) => SpawnLocal(path, null, pos);

    public static T? Spawn<T>(ObjectTemplate? template, Vector3 pos)
        where T : Component => Spawn(template, pos)?.Get<T>();

    public static T? Spawn<T>(string path, Vector3 pos)
        where T : Component => Spawn(path, pos)?.Get<T>();

    /// <summary>Puts a copy at the place of another object, with the same rotation.</summary>
    public static T? Spawn<T>(ObjectTemplate? template, Transform spawnPoint)
        where T : Component
    {
        SceneObject? copy = Spawn(template, spawnPoint.Position);
        if (copy != null)
            copy.Transform.Rotation = spawnPoint.Rotation;
        return copy?.Get<T>();
    }

    public static T? Spawn<T>(string path, Transform spawnPoint)
        where T : Component => Spawn<T>(ObjectTemplate.Load(path), spawnPoint);

    /// <summary>Makes an object named after a component, with that component on it.</summary>
    public static T SpawnScriptInstance<T>(Transform? anchor)
        where T : Component, new() => new SceneObject(typeof(T).FullName!, anchor).Add<T>();

    private static string Print<T>(IReadOnlyList<T>? items, char opening, char closing, bool vertical)
    {
        if (items == null || items.Count == 0)
            return "[]";
        return vertical ? $"{opening}\n\t{string.Join(",\n\t", items)}\n{closing}" : $"{opening}{string.Join(", ", items)}{closing}";
    }
}
