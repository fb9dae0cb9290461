using System;
using System.Collections;

/// <summary>A scene is built feature by feature, in the order of a list. Nearly every feature has a file of its own.</summary>
internal static class SceneFeatures
{
    /// <summary>Runs the builders one after the other; a frame may pass wherever one of them yields, and between them.</summary>
    public static IEnumerator Build<TParts>(TParts parts, params Func<TParts, IEnumerator>[] features)
    {
        foreach (Func<TParts, IEnumerator> feature in features)
        {
            IEnumerator steps = feature(parts);
            while (steps.MoveNext())
                yield return steps.Current;
            yield return null;
        }
    }
}
