using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;
using Engine;
using Quorvi.Localization;

namespace Check;

/// <summary>Checks the texts of all labels in the game's scenes, also on closed screens.</summary>
internal static partial class SceneTexts
{
    private const double Patience = 30.0;

    /// <param name="english">The language that has every text.</param>
    /// <param name="isSound">False if the tables have errors. The scenes' log then repeats them and is ignored.</param>
    /// <param name="problems">The list to which problems are added.</param>
    public static void Check(Language english, bool isSound, List<string> problems)
    {
        foreach ((string? first, string last) in new[] { (null, SceneNames.Loader), (SceneNames.Track, SceneNames.Ingame) })
        {
            Headless.Start(typeof(GameScenes).Assembly);
            var errors = new List<string>();
            Log.Written += (level, message) =>
            {
                if (level == LogLevel.Error)
                    errors.Add(message);
            };
            GameScenes.Open(first);
            if (!Headless.Run(Patience, until: () => Scenes.IsLoaded(last)))
                problems.Add($"Scene {last} did not open: {errors.LastOrDefault()?.Split('\n')[0]}");
            Headless.Frames(2);
            foreach (ILocalizedLabel label in World.All<ILocalizedLabel>())
            {
                string id = label.Content.LocalizationId;
                if (id.Length == 0 || label.Content.IsExplicitlySet || english.Has(id))
                    continue;
                problems.Add($"Scene {last}, {PathOf(((Component)label).Transform)}: {Language.Missing(id)}");
                errors.RemoveAll(error => error.Contains($"'{id}'", StringComparison.Ordinal));
            }
            foreach (Label label in World.All<Label>())
            {
                if (Id().Match(Markup().Replace(label.Text, "")) is { Success: true } id)
                    problems.Add($"Scene {last}, {PathOf(label.Transform)}: the player reads '{id.Value}'; an id needs Localize or GetText");
            }
            if (isSound)
                problems.AddRange(errors.ConvertAll(error => $"Scene {last}: {error.Split('\n')[0]}"));
        }
    }

    private static string PathOf(Transform place) =>
        place.Parent == null ? place.Object.Name : PathOf(place.Parent) + "/" + place.Object.Name;

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();

    /// <summary>Finds a text id: two words with an underscore between them. Texts for players have no underscores.</summary>
    [GeneratedRegex(@"\w+_\w+")]
    private static partial Regex Id();
}
