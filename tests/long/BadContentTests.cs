/*
 * Feeds the game damaged tables and remote documents, opens its windows, and collects what goes
 * wrong. Both tests repeat one cycle: StartAnew gives the engine an empty data folder, the test
 * plants its damaged content, and Look starts the game and walks through the windows. The order
 * matters, because content planted before StartAnew would go to the previous run. Logged errors
 * and thrown exceptions both end in one shared list, labelled with the current step, and each test
 * asserts only at its end that the list is empty.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>Mistakes in a table, or in a document from the service, stop neither the race nor its windows.</summary>
public sealed class BadContentTests : RaceTest, IDisposable
{
    /// <summary>Documents within the remote configuration.</summary>
    private static readonly string[] records =
    [
        "CardsDropConfig", "SubscriptionConfig", "PacksPopup", "opponentsGsMultiplier", "LocationPermissionTrigger", "TutorialTaskConfig",
        "DailyChallengeChances", "LiveOpsConfig", "SkinPrices", "ViralConfig",
    ];

    /// <summary>
    /// xUnit creates a new instance for each test case, so the list gathers the faults of one table
    /// or of one document test, over all its restarts.
    /// </summary>
    private readonly List<string> faults = [];
    private TempFolder folder = new();
    /// <summary>
    /// The step in progress. The log handler reads it when an error is written, not when the
    /// handler is added, so it must be set before the step runs.
    /// </summary>
    private string at = "";

    private static GUIController Gui => GUIController.instance;

    public static TheoryData<string> TableNames() => new(Directory.GetFiles(Path.Combine(Assets.Folder, ContentManager.BuiltInFolder))
        .Select(static file => Path.GetFileNameWithoutExtension(file)).Where(static name => name != HashList.Name).Order());

    /// <summary>
    /// StartAnew disposes each earlier folder itself, so only the last one is left here.
    /// </summary>
    public void Dispose() => folder.Dispose();

    [Theory]
    [MemberData(nameof(TableNames))]
    public void AMistakeInATableStopsNoWindow(string table)
    {
        string[] lines = ContentManager.LoadLines(table);
        // Rows begin at the first line that starts with a digit, and all lines before it are
        // titles. If there is no such line, FindIndex gives -1 and Max makes it 1, so one title
        // line remains. An empty line before the first row would throw at line[0].
        int first = Math.Max(1, Array.FindIndex(lines, static line => char.IsDigit(line[0])));
        string[] titles = lines[..first], rows = lines[first..];
        // In the damaged-cell case row i loses cell i: with 5 columns, rows 0 to 4 each get one
        // "?" in a different column, and later rows stay whole.
        foreach ((string what, IEnumerable<string> served) in new (string, IEnumerable<string>)[]
        {
            ("no rows", titles),
            ("without the first row", [.. titles, .. rows.Skip(1)]),
            ("with nonsense in the first row", [.. titles, .. rows.Take(1).Select(static row => Damage(row, static _ => true)), .. rows.Skip(1)]),
            ("with a damaged cell in each row", [.. titles, .. rows.Select(static (row, i) => Damage(row, cell => cell == i))]),
            ("with a title more", [titles[0] + "\tMore", .. lines.Skip(1)]),
        })
        {
            StartAnew(what);
            Tables.Download(table, string.Join('\n', served));
            StagesDataController.SaveCurrentStageNumber(60);
            StagesDataController.SaveCurrentOpponentID((59 * Stage.Size) + 1);
            PlayerDataController.maxRace.Value = 60;
            PlayerDataController.AscendsCount = 1;
            Look(static () => OpenRace());
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>At each start another value of each document is null.</summary>
    [Fact]
    public void ADocumentMayHoldNullAnywhere()
    {
        StartApp(folder.Path);
        JsonObject config = JsonNode.Parse(Assets.Text("documents/RemoteConfig.json"))!.AsObject();
        // These records are taken out so that each gets its own null below, instead of sharing the
        // single one of the configuration.
        foreach (string record in records)
            config.Remove(record);
        Dictionary<string, string> documents = records.ToDictionary(static name => name, RemoteConfig.GetString);
        string ads = """
            {"id":"1","remoteConfigUrl":"","mediationSwitch":"admob","appVersionNoAds":[1],"maxAdContentRating":"G","remoteTimeout":5,"snrTimeout":5,
             "customPrefsTimeout":60,"countryGroups":[{"countries":["all"],"subconfigs":[{"requiredCounters":[{"counterName":"session","value":1,"condition":">="}],
             "entryEnabled":true,"showTriggers":["boss"],"counters":[{"enabled":true,"name":"a","triggers":["boss"],"firstCounter":1,"counter":1,"comparison":">="}]}],
             "defaultConfig":{"entryEnabled":true}}]}
            """;
        // The document with the most values sets the number of starts. A shorter one is served
        // unchanged once i passes its last value.
        int most = documents.Values.Append(ads).Append(config.ToJsonString()).Max(static text => Values(JsonNode.Parse(text)!).Count());
        for (int i = 0; i < most; i++)
        {
            JsonObject served = JsonNode.Parse(WithNull(config.ToJsonString(), i))!.AsObject();
            // Set after the null is placed, so that no round can serve it as null.
            served["TaskTutorialActive"] = true;
            foreach ((string name, string text) in documents)
                served[name] = JsonNode.Parse(WithNull(text, i));
            StartAnew($"null {i}");
            Settings.SetString("AdConfig", WithNull(ads, i));
            BackendClient.Line = new Server(served);
            BackendSecret.Value = TestService.Secret;
            Look(static () =>
            {
                GameScenes.Open(null);
                RunUntil(static () => Scenes.IsLoaded(SceneNames.Ingame) && GameManager.initDone, 15);
            });
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>
    /// With cell 1 damaged, "a", "b", "c" becomes "a", "?", "c"; the number of cells never changes.
    /// </summary>
    private static string Damage(string row, Func<int, bool> isDamaged) =>
        string.Join('\t', row.Split('\t').Select((cell, i) => isDamaged(i) ? "?" : cell));

    /// <summary>All values in a document. Of a list only its longest entry is used, because the others are alike.</summary>
    private static IEnumerable<JsonNode> Values(JsonNode document)
    {
        // Longest means the longest JSON text, and the first wins a tie. A list must hold no null,
        // since each entry is turned into text to compare it.
        IEnumerable<JsonNode?> inside = document switch
        {
            JsonObject record => record.Select(static value => value.Value),
            JsonArray list => list.OrderByDescending(static value => value!.ToJsonString().Length).Take(1),
            _ => [],
        };
        // Each value comes before those inside it, nulls are dropped, and the document itself is
        // not included. So {"a":{"b":1},"c":[2,30]} gives four places: the object a, 1, the list
        // c, 30.
        return inside.OfType<JsonNode>().SelectMany(static value => Values(value).Prepend(value));
    }

    private static string WithNull(string text, int place)
    {
        JsonNode document = JsonNode.Parse(text)!;
        // ReplaceWith acts through the parent, which every node from Values has. A place past the
        // end finds nothing and leaves the document as it was.
        Values(document).ElementAtOrDefault(place)?.ReplaceWith<JsonNode?>(null);
        return document.ToJsonString();
    }

    private void StartAnew(string what)
    {
        folder.Dispose();
        folder = new TempFolder();
        Headless.Start(typeof(GameController).Assembly);
        DataFolder.Open(folder.Path);
        at = what;
        // A row or document that is left out is logged as an error. That is right, and no fault.
        Log.Written += (level, line) =>
        {
            bool isTold = line.Contains("row is left out", StringComparison.Ordinal) || line.Contains("can't be read", StringComparison.Ordinal);
            // Only an error that carries a stack trace counts, recognised by its "at" line; a
            // plain error message is passed over.
            if (level == LogLevel.Error && line.Contains("\n   at ", StringComparison.Ordinal) && !isTold)
                faults.Add($"{at}: {line}");
        };
    }

    /// <summary>Starts the game, opens its windows, and notes what went wrong.</summary>
    private void Look(Action start)
    {
        // Visit overwrites the label, so the prefix is kept here for all the names built from it.
        string what = at;
        try
        {
            start();
            Headless.Frames(2);
            var cheats = new DebugButtonsController();
            foreach (Action gift in new Action[] { cheats.AddPremium, cheats.AddCollect, cheats.AddAscend, cheats.AddCommonCards, cheats.AddLegendaryCards, cheats.Add50Blueprints, cheats.AddKeys, cheats.UnlockMenus })
                gift();
            foreach (MenuPanelEnum tab in new[] { MenuPanelEnum.BasicUpgrades, MenuPanelEnum.SkillsMenu, MenuPanelEnum.AscendUpgrades, MenuPanelEnum.CardsMenu })
                Visit(tab.ToString(), () => MenuPanel.instance.Show(tab, force: false, cameraChange: true));
            // ToList fixes the set before the first window opens, so the loop doesn't depend on
            // what Show changes in the world. Calling Show through a delegate lets its exception
            // arrive unwrapped.
            foreach (Component window in World.All<Pane>().Cast<Component>().Concat(World.All<Popup>()).ToList())
            {
                // Open only windows that need no arguments. BuyBoxPopup needs a box, and is opened below.
                if (window is not BuyBoxPopup && window.GetType().GetMethod("Show", Type.EmptyTypes) is { } show)
                    Visit(window.GetType().Name, show.CreateDelegate<Action>(window));
            }
            Visit("garage", Gui.ShowGarage);
            for (int box = 0; box < 4; box++)
                Visit("box " + box, () => Gui.ShowBuyBoxPopup(box));
        }
        catch (Exception e)
        {
            // An exception ends this walk, so later windows go unvisited, but the test continues
            // with its next variant.
            faults.Add($"{at}: {e}");
        }
        Log.TakeError();

        // The label is set before opening, so errors from the call and from the frames after it
        // name this window. Closing everything keeps one window from covering the next.
        void Visit(string name, Action open)
        {
            at = what + ", " + name;
            open();
            Headless.Frames(3);
            Gui.CloseAllWindows();
            MenuPanel.instance.Close();
            Headless.Frames(2);
        }
    }

    /// <summary>Answers only the request for the remote configuration. All others fail.</summary>
    private sealed class Server(JsonObject config) : ILine
    {
        /// <summary>
        /// The clone is needed because a JsonNode can have only one parent; without it a second
        /// request would throw.
        /// </summary>
        public Task<byte[]> Answer(string request, string? session, ReadOnlyMemory<byte> body) =>
            request == "document" ? Task.FromResult(Encoding.UTF8.GetBytes(new JsonObject { ["data"] = config.DeepClone() }.ToJsonString())) : throw new IOException("The network is down");
    }
}
