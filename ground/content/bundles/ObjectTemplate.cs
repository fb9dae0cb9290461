using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>A scene object to make copies of: one that the game builds, or one out of a bundle.</summary>
public sealed class ObjectTemplate(Func<SceneObject> build)
{
    private static readonly Dictionary<string, Func<SceneObject>> builtIn = [];

    private readonly List<SceneObject> copies = [];

    public Vector3 Position { get; set; }

    public Vector3 LocalScale { get; set; } = Vector3.One;

    /// <summary>Registers how an object that comes with the game is built.</summary>
    public static void Register(string path, Func<SceneObject> build) => builtIn[path] = build;

    /// <summary>Returns a template that comes with the game; null if there is none with this path.</summary>
    public static ObjectTemplate? Load(string path) => builtIn.TryGetValue(path, out Func<SceneObject>? build) ? new ObjectTemplate(build) : null;

    /// <summary>Returns a template from a bundle, or null. Unloading the bundle with all objects destroys the template's copies.</summary>
    public static ObjectTemplate? Load(AssetBundle bundle, string name)
    {
        if (bundle.Text(name) is not { } text)
            return null;
        var template = new ObjectTemplate(BoxModel.FromJson(name, text).Create);
        bundle.Unloaded += allObjects =>
        {
            if (allObjects)
                template.DestroyCopies();
        };
        return template;
    }

    public SceneObject Create()
    {
        SceneObject copy = World.Build(build);
        copy.Transform.LocalPosition = Position;
        copy.Transform.LocalScale = LocalScale;
        copies.Add(copy);
        return copy;
    }

    private void DestroyCopies()
    {
        foreach (SceneObject copy in copies)
            copy.Destroy();
        copies.Clear();
    }
}
