using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.Utils.DevTools;

/// <summary>Makes the single object of a tool, from a template or as a new object.</summary>
public static class Creator
{
    private static readonly Dictionary<string, Func<SceneObject>> templates = new()
    {
        ["Logger"] = Make<Logger>,
        ["CreatorExample"] = Make<CreatorExample>,
        ["TapMarkerPrefab"] = static () =>
        {
            SceneObject marker = new("TapMarker");
            Sprite sprite = marker.Add<Sprite>();
            sprite.Shape = SpriteShape.Ring;
            sprite.Bends = false;
            marker.Add<ShowTapsTapWorker>();
            return marker;
        },
    };

    /// <param name="resourceToLoad">The template's name; empty for a new object.</param>
    /// <param name="nameOfobject">The object's name.</param>
    /// <param name="dontDestroy">Whether the object outlives its scene.</param>
    /// <returns>The tool; null if the template doesn't exist.</returns>
    public static T? CreateInstance<T>(string resourceToLoad, string nameOfobject, bool dontDestroy)
        where T : Component, new()
    {
        SceneObject? made;
        if (resourceToLoad.Length == 0)
        {
            made = Make<T>();
            made.Name = "(singleton)(generated) " + nameOfobject;
        }
        else
        {
            made = CopyOf(resourceToLoad);
            made?.Name = "(singleton)(generated)  " + (nameOfobject.Length > 0 ? nameOfobject : "NOT NAMED INSTANCE");
        }
        if (dontDestroy)
            made?.Survive();
        return made?.Get<T>();
    }

    /// <summary>Null when there is no such template.</summary>
    internal static SceneObject? CopyOf(string resource) => templates.TryGetValue(resource, out Func<SceneObject>? build) ? World.Build(build) : null;

    private static SceneObject Make<T>()
        where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>().Object;
}
