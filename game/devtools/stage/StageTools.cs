/*
 * Builds the page's buttons together with the scene objects they work on. Fill adds the stage
 * chooser to a label of the page, makes the meters in BuildMeters and other tools through Tool,
 * and the button lambdas keep hold of them. The meters, the stronger colours, the chooser and the
 * offers start switched off until a button turns them on.
 */
using Engine;

/// <summary>The race's page of the cheat panel: another stage, meters, and a look into the scene.</summary>
internal static class StageTools
{
    public static void Fill(CheatPage page)
    {
        page.Section("Begin the race at stage");
        Label number = page.Line("Stage");
        number.FontSize = Look.Section;
        DebugSetStage stage = number.Object.Add<DebugSetStage>();
        // Has to be set before the first OnStep, which writes to this label.
        stage.stageNumberText = number;
        page.Add("+1", () => stage.AddStageNumber(1));
        page.Add("+10", () => stage.AddStageNumber(10));
        page.Add("+100", () => stage.AddStageNumber(100));
        page.Add("-1", () => stage.SubStageNumber(1));
        page.Add("-10", () => stage.SubStageNumber(10));
        page.Add("Begin", stage.SetStage).Kind = ButtonKind.Main;

        GlobalDebugController meters = BuildMeters(out Timer timer);
        DebugDisabler chooser = Tool<DebugDisabler>();
        page.Section("Meters over the race");
        page.Add("Show or hide\n(D)", meters.ActiveOrDeactive);
        page.Add("Timer\nfrom 0", timer.Reset);
        page.Open("One by one", () =>
        {
            // DebugDisabler keeps a list, so it is filled anew at each press; otherwise it would
            // miss objects made since.
            chooser.FindAll();
            Flip(chooser);
        });

        DebugScene scene = SceneObject.With<DebugScene>();
        scene.amplify = Tool<ColorGrading>();
        scene.amplify.camera = MainCam.GetCamera()!;
        // Tool made the object inactive. The component is switched off before the object goes
        // active, so no colours change yet, and SwitchAmplify then needs to flip only Enabled.
        scene.amplify.Enabled = false;
        scene.amplify.Object.Active = true;
        DebugRoadBreaker offers = Tool<DebugRoadBreaker>();
        page.Section("Scene");
        Label found = page.Line("Found");
        found.Text = "What is there now?";
        page.Add("Animations\nthat play", () =>
        {
            // FindAnimations adds to the list: with 3 playing animators, a second press without
            // this would show 6.
            scene.anim.Clear();
            scene.FindAnimations();
            found.Text = scene.anim.Count + " animations play";
        });
        page.Add("Canvases", () =>
        {
            scene.Find();
            found.Text = scene.canvases.Length + " canvases are on";
        });
        page.Add("Time", () => found.Text = DebugScene.GetTime());
        page.Add("Stronger\ncolours", scene.SwitchAmplify);
        page.Open("Offer by\nits row", () => Flip(offers));
    }

    private static void Flip(Component tool) => tool.Object.Active = !tool.Object.Active;

    /// <summary>A tool that waits until it is switched on.</summary>
    private static T Tool<T>()
        where T : Component, new() => new SceneObject(typeof(T).Name) { Active = false }.Add<T>();

    private static GlobalDebugController BuildMeters(out Timer timer)
    {
        SceneObject root = SceneObject.Ui("Meters").Filling();
        root.Add<UiRoot>().SortOrder = CheatPanel.OverEverything - 1;
        Label fps = Texts.OnRoad(root.Transform, "", Look.Name, name: "Fps").Held(Align.Top, -70f, 186f, 130f, 26f);
        fps.Object.Add<FPSMeter>();
        fps.Object.Add<DebugObject>();
        Label time = Texts.OnRoad(root.Transform, "", Look.Name, name: "Timer").Held(Align.Top, 70f, 186f, 130f, 26f);
        timer = time.Object.Add<Timer>();
        timer.text = time;
        time.Object.Add<DebugObject>();
        Label costs = Texts.OnRoad(root.Transform, "", Look.Caption, name: "Costs").Wrapped().Held(Align.Top, 0f, 214f, 500f, 120f);
        costs.Object.Add<CostMeter>();
        costs.Object.Add<DebugObject>();
        GlobalDebugController all = root.Add<GlobalDebugController>();
        // The root isn't in the list: it carries the controller, whose OnStep must go on to hear
        // the D key while the meters are hidden. Its active field is false at first, so OnStart
        // hides all three.
        all.debugObjects = [fps.Object, time.Object, costs.Object];
        return all;
    }
}
