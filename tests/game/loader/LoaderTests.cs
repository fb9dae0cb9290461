using System.Collections;
using System.IO;
using System.Threading.Tasks;
using Engine;
using Engine.Tests;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Starts the game through its loader, with a race of two empty scenes.</summary>
public sealed class LoaderTests : GameTest
{
    /// <summary>
    /// Counted at the end of BuildTrack, after the closed road has thrown, so a failed attempt
    /// doesn't count.
    /// </summary>
    private int racesBuilt;
    private bool roadIsClosed;

    public LoaderTests()
    {
        // The answer 0 lets the start go on. Another one, such as the 3 used below, is reported as
        // missing services.
        PlatformServices.Check = static () => Task.FromResult(0);
        RemoteConfig.Source = static () => Task.FromResult("{}");
        GameScenes.Register();
        Scenes.Register(SceneNames.Track, BuildTrack);
        Scenes.Register(SceneNames.Ingame, BuildInterface);
        Scenes.Load(SceneNames.Loader);
    }

    [Fact]
    public void TheStartEndsInTheRaceAndItsBarNeverGoesBack()
    {
        Headless.Frames(2);
        LoaderBar bar = World.One<LoaderBar>()!;
        float before = 0f;
        // The condition runs again and again during the five seconds. Each time the bar must lie
        // between its last value and 1, and the run ends as soon as the interface is loaded.
        Assert.True(Headless.Run(5, () =>
        {
            Assert.InRange(bar.Shown, before, 1f);
            before = bar.Shown;
            return Scenes.IsLoaded(SceneNames.Ingame);
        }));
        Assert.Equal(1, racesBuilt);
        Assert.True(OpenLoader.loaderStarted);
        Headless.Run(1);
        Assert.Null(World.One<LoaderBlend>());
    }

    [Fact]
    public void OnlyTheFirstAnswerOfTheSignInStartsTheRace()
    {
        // The first run completes the normal start. Init then brings a second answer of the
        // sign-in, which must not build another race.
        Headless.Run(10);
        SocialNetwork.Init(static _ => { });
        Headless.Run(10);
        Assert.Equal(1, racesBuilt);
    }

    [Fact]
    public void AMissingServiceOrRoadIsReportedAndCanBeTriedAgain()
    {
        // Two faults lie one behind the other. The first retry gets past the services and meets
        // the closed road, and only the second one reaches the race.
        PlatformServices.Check = static () => Task.FromResult(3);
        roadIsClosed = true;
        AssertTold("loader_no_services");
        PlatformServices.Check = static () => Task.FromResult(0);
        World.One<LoaderProblem>()!.retry.Click();
        AssertTold("loader_failed");
        Assert.Contains("no road", Log.TakeError());
        roadIsClosed = false;
        World.One<LoaderProblem>()!.retry.Click();
        Assert.True(Headless.Run(5, static () => Scenes.IsLoaded(SceneNames.Ingame)));
    }

    [Fact]
    public void AFolderThatCantBeWrittenIsReportedAndTheGameStartsAllTheSame()
    {
        // A plain file stands where the data folder should be, so nothing can be stored beneath
        // it.
        using var folder = new TempFolder();
        File.WriteAllText(folder["file"], "");
        DataFolder.Open(folder["file"]);
        Settings.SetInt(SettingsFile.Loss, SettingsFile.NewLoss);
        Assert.True(Headless.Run(5, static () => World.One<LoaderProblem>() is { Object.ActiveInTree: true }));
        Assert.Contains(folder["file"], World.One<LoaderProblem>()!.text.text);
        // Here the button doesn't repeat the failed step but lets the player go on without a
        // folder that can be written.
        World.One<LoaderProblem>()!.retry.Click();
        Assert.True(Headless.Run(5, static () => Scenes.IsLoaded(SceneNames.Ingame) && PlayFabAuthentication.LoggedIn));
        // This setting tells the next start to look for the player's lost account.
        Assert.True(Settings.Has(SettingsFile.Loss));
    }

    [Fact]
    public void ALostSaveIsReportedWithItsPlaceAndTheGameStartsAnew()
    {
        using var folder = new TempFolder();
        // The save breaks off after its first brace and the backup has no content, so neither can
        // bring the settings back.
        File.WriteAllText(folder[SettingsFile.Name], "{");
        File.WriteAllText(folder[SettingsFile.Name + ".backup"], "");
        DataFolder.Open(folder.Path);
        Assert.True(Headless.Run(5, static () => World.One<LoaderProblem>() is { Object.ActiveInTree: true }));
        Assert.Contains(folder.Path, World.One<LoaderProblem>()!.text.text);
        World.One<LoaderProblem>()!.retry.Click();
        Assert.True(Headless.Run(5, static () => Scenes.IsLoaded(SceneNames.Ingame)));
        // Once there is an account again, the loss is forgotten, and the next start doesn't report it.
        Assert.True(Headless.Run(5, static () => !Settings.Has(SettingsFile.Loss)));
    }

    [Fact]
    public void APlatformThatNeverAnswersIsReported()
    {
        // Nobody completes this task, so the loader has to give up waiting by itself, within the
        // 12 seconds that AssertTold allows.
        PlatformServices.Check = static () => new TaskCompletionSource<int>().Task;
        AssertTold("loader_no_services");
    }

    [Fact]
    public void ASignInServiceThatFailsDoesNotStopTheStart()
    {
        SocialNetwork.Client = static _ => throw new System.InvalidOperationException("no network client");
        Assert.True(Headless.Run(10, static () => Scenes.IsLoaded(SceneNames.Ingame)));
        Assert.Contains("no network client", Log.TakeError());
    }

    [Fact]
    public void SkippingTheLoaderOpensTheRaceOnceWhateverItWaitsFor()
    {
        // With a check that never ends, only SkipLoad can open the race. The ten seconds at the
        // end leave time for a late report or a second start to show itself.
        PlatformServices.Check = static () => new TaskCompletionSource<int>().Task;
        Headless.Frames(2);
        World.One<LoaderManager>()!.SkipLoad();
        Assert.True(Headless.Run(5, static () => Scenes.IsLoaded(SceneNames.Ingame)));
        Headless.Run(10);
        Assert.Equal((1, 0), (racesBuilt, Log.Errors));
    }

    /// <summary>Skips in every frame, from the moment when the race begins to load until the loader has faded.</summary>
    [Fact]
    public void SkippingTheLoaderOpensNoSecondRace()
    {
        // The tiny budget stretches the background load over many frames, so the skips fall in the
        // middle of it.
        Scenes.BackgroundBudget = 1e-9;
        Assert.True(Headless.Run(5, static () => Scenes.Loads.Count > 0));
        LoaderManager loader = World.One<LoaderManager>()!;
        // Returning false keeps the run going for the full ten seconds, with a skip each time.
        Headless.Run(10, () =>
        {
            loader.SkipLoad();
            return false;
        });
        Assert.Equal((1, true, 0), (racesBuilt, Scenes.IsLoaded(SceneNames.Ingame), Scenes.Loads.Count));
    }

    [Fact]
    public void EachHintIsShownOnceAndTheLastOneStays()
    {
        // Hold the race back, so that there is time for all hints.
        Scenes.BackgroundBudget = 1e-9;
        Assert.True(Headless.Run(2, static () => Scenes.Loads.Count > 0));
        Scenes.Loads[0].AllowActivation = false;
        LocalizedLabel hint = World.One<LoaderManager>()!.infoText;
        string seen = "";
        Headless.Run(20, () =>
        {
            // An id is added only when it differs from the last one, so the string lists the hints
            // in the order shown. A hint that came back, or a start over after the last one, would
            // appear as an extra id.
            if (!seen.EndsWith(hint.Content.LocalizationId, System.StringComparison.Ordinal))
                seen += " " + hint.Content.LocalizationId;
            return false;
        });
        Assert.Equal(" loader_var1_1 loader_var1_2 loader_var1_3 loader_var2_1 loader_var2_2", seen);
    }

    [Fact]
    public void ARaceThatIsOpenedWithoutTheLoaderGoesBackToIt()
    {
        // This load runs BuildTrack to its end within two frames in spite of its 20 pauses, hence
        // the count of 1. OpenLoader in that scene then leads back to the loader.
        Scenes.Load(SceneNames.Track);
        Headless.Frames(2);
        Assert.Equal((1, SceneNames.Loader), (racesBuilt, Scenes.Active!.Name));
    }

    private static void AssertTold(string id)
    {
        // The wait must be longer than the loader's own limit for a platform that doesn't answer.
        Assert.True(Headless.Run(12, static () => World.One<LoaderProblem>() is { Object.ActiveInTree: true }));
        Assert.Equal(LocalizationManager.GetText(id), World.One<LoaderProblem>()!.text.text);
    }

    private IEnumerator BuildTrack(Scene scene)
    {
        // The pauses spread a background load over several frames, which gives the bar steps to
        // show and the tests time to interfere.
        for (int i = 0; i < 20; i++)
            yield return null;
        if (roadIsClosed)
            throw new System.InvalidOperationException("no road");
        racesBuilt++;
        new SceneObject("OpenLoader").Add<OpenLoader>();
        new SceneObject("Road").Add<Road>();
    }

    private static IEnumerator BuildInterface(Scene scene)
    {
        for (int i = 0; i < 20; i++)
            yield return null;
        new SceneObject("Race").Add<Race>();
    }

    private sealed class Road : Component
    {
        protected override void OnStart() => Scenes.Add(SceneNames.Ingame, background: true);
    }

    private sealed class Race : Component
    {
        /// <summary>
        /// Lift may be null, since the scene can also open when nobody waits for the curtain.
        /// </summary>
        protected override void OnCreated() => Curtain.Lift?.Invoke();
    }
}
