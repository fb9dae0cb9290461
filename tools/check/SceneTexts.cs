using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

namespace Check;

/// <summary>Every label in the game's scenes names a text that exists, also on screens that are still closed.</summary>
internal static class SceneTexts
{
    private const double Patience = 30.0;

    public static void Check(Language english, List<string> problems)
    {
        foreach ((string? first, string last) in new[] { (null, SceneNames.Loader), (SceneNames.Track, SceneNames.Ingame) })
        {
            Headless.Start(typeof(GameScenes).Assembly);
            GameScenes.Open(first);
            if (!Headless.Run(Patience, until: () => Scenes.IsLoaded(last)))
                problems.Add($"Scene {last} did not open.");
            Headless.Frames(2);
            if (Log.TakeError() is { Length: > 0 } error)
                problems.Add($"Scene {last}: {error}");
            foreach (ILocalizedLabel label in World.All<ILocalizedLabel>())
            {
                string id = label.Content.LocalizationId;
                if (id.Length > 0 && !label.Content.IsExplicitlySet && !english.Has(id))
                    problems.Add($"Scene {last}, {PathOf(((Component)label).Transform)}: {Language.Missing(id)}");
            }
        }
    }

    private static string PathOf(Transform place) =>
        place.Parent == null ? place.Object.Name : PathOf(place.Parent) + "/" + place.Object.Name;
}
