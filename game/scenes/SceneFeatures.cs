using System;
using System.Collections;

/// <summary>Builds a scene feature by feature, in the order of a list.</summary>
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
