/*
 * Builds a scene with one object full of trial components and an ObjectBrowser that lists them.
 * Register hands Build to the engine as a routine: it first sets up the game's tables, waits a
 * frame, and then creates the components and the screen around them. The components come before
 * the browser, because its first list is made from them. StagesManager is not set up here, since
 * TestStagesManager does that itself.
 */
using System.Collections;
using Engine;

/// <summary>A scene in which developers try out the game's rules by hand and look through its tables: "--dev --scene Trials".</summary>
internal static class TrialScene
{
    public const string SceneName = "Trials";

    private const float LeagueSeconds = 0.4f;

    public static void Register() => Scenes.Register(SceneName, Build);

    private static IEnumerator Build(Scene scene)
    {
        StartParametersManager.Init();
        BasicUpgradeParametersManager.Init();
        AscendManager.Init();
        CarManager.Init();
        SkillsManager.Init();
        CardManager.Instance.Init();
        yield return null;

        SceneObject root = SceneObject.Ui(SceneName).Filling();
        root.Add<UiRoot>();
        Pictures.Surface(root.Transform, Surfaces.Screen, "Ground").Filling();
        Transform above = Pictures.Surface(root.Transform, Surfaces.Screen, "Leagues").Strip(0f, 96f).Transform;
        SceneObject trials = new("Components");
        LeagueTester leagues = trials.Add<LeagueTester>();
        // LeagueTester looks for an Animator on both pictures in its OnStart, so they must be
        // assigned before that runs.
        leagues.firstLeague = BuildLeague(above, "medal-bronze", 40f);
        leagues.secondLeague = BuildLeague(above, "medal-gold", 120f);
        Texts.Add(above, "X: the other league", Look.Body, Palette.Text2, name: "Hint").Strip(14f, 30f, 220f, 16f);
        TestGameTimeManager clocks = trials.Add<TestGameTimeManager>();
        // This text stays until HoursApart has a value; then TestGameTimeManager writes the hours
        // over it.
        clocks.ServerTime = Texts.Add(above, "The web's clock has not answered", Look.Body, name: "ServerTime").Strip(46f, 30f, 220f, 16f);

        PvpRewardsManager duels = trials.Add<PvpRewardsManager>();
        ChestsPanel.Create(root.Transform, duels.chestManager).LowerStrip(60f, ChestTile.Height, 12f, 12f);

        SceneObject explored = new("Module");
        Car.Create("Car", CarModels.Get("Thunderjaw", 0), explored.Transform);
        Transform below = SceneObject.Ui("Below", root.Transform).Add<Mask>().Filling(0f, 92f, 0f, 76f + ChestTile.Height).Transform;
        // The rows follow the order of these arguments. There are eleven, fewer than the 40 of a
        // page, so the first list has no Next button.
        ObjectBrowser.Create(
            below, "Trials",
            trials.Add<TestUnitsManager>(), trials.Add<TestAscendCalculator>(), trials.Add<TestStagesManager>(), trials.Add<BigNumberTester>(),
            clocks, trials.Add<EditorCoroutineTest>(), leagues, duels, trials.Add<DataViewer>(), explored.Add<ModuleExplorer>(),
            AgeTagWindowExample.Build(SceneObject.Ui("Over", root.Transform).Filling().Transform));

        duels.chooseChestPopup = ChooseChestPopup.Build(root.Transform);
        duels.chooseChestPopup.availablePrizes = ["card-0", "card-1", "card-2", "card-3", "card-4"];
        // Both rows of chances have five numbers, as many as there are prizes, and each row adds
        // up to 100.
        duels.chooseChestPopup.userPrizeChances = [45, 28, 16, 8, 3];
        duels.chooseChestPopup.otherPrizeChances = [10, 15, 20, 25, 30];
    }

    /// <summary>
    /// Makes a medal that grows from 0.5 to 1.1 on "activation" and shrinks back on "deactivation".
    /// Each clip starts at the size where the other ends, so the medal does not jump. The trigger
    /// names must match the constants in LeagueTester.
    /// </summary>
    private static SceneObject BuildLeague(Transform parent, string medal, float x)
    {
        Image picture = Pictures.Icon(parent, medal, name: medal).At(x, 14f, 64f, 64f);
        Animator animator = picture.Object.Add<Animator>();
        animator.Add(new Clip("on", LeagueSeconds).Track(Curve.EaseInOut(0.5f, 1.1f, LeagueSeconds), size => Motion.Scale(picture, size)));
        animator.Add(new Clip("off", LeagueSeconds).Track(Curve.EaseInOut(1.1f, 0.5f, LeagueSeconds), size => Motion.Scale(picture, size)));
        animator.OnTrigger("activation", "on");
        animator.OnTrigger("deactivation", "off");
        // The size at which the "on" clip starts, so a medal that was not triggered yet is already
        // small.
        Motion.Scale(picture, 0.5f);
        return picture.Object;
    }
}
