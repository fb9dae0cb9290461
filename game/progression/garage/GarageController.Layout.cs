/*
 * Builds the garage's window in code and places its parts to suit the window's height. Build
 * creates the stage first, then the words, the panel, the celebration and the paint shop. The
 * order matters: BuildHead subscribes to the stage, and the locker is given two finished buttons.
 * GarageController.Refresh later writes the car's data into the fields filled here. FitWindow is
 * separate because it depends on the screen; Show and OnResized call it.
 */
using System;
using Engine;
using Quorvi.Localization;

public sealed partial class GarageController
{
    /// <summary>The height of the panel with the car's details, in the units of <see cref="Look.Px(float)"/>.</summary>
    public const float PanelHeight = 362f;

    /// <summary>In a lower window, a high car would reach up to words that stand one below the other.</summary>
    private const float LeastHeight = 800f;

    private Label carName = null!;
    private Shape rank = null!;
    private Label reason = null!;
    private Label tier = null!;
    private Stars carStars = null!;
    private Chip counter = null!;
    private Badge news = null!;
    private Label dragHint = null!;
    /// <summary>
    /// Index 0 is the arrow to the previous car, index 1 the one to the next. FitWindow relies on
    /// that order.
    /// </summary>
    private ActionButton[] arrows = [];
    /// <summary>
    /// Becomes true at the first drag. From then on, ShowHint can't show the hint.
    /// </summary>
    private bool knowsDrag;
    private GarageMoment moment = null!;
    private SkinsController skins = null!;
    private GarageCardsController cards = null!;

    public static GarageController Build(Transform parent)
    {
        GarageController pane = Make<GarageController>(parent, "garage_title");
        pane.Sunset!.Object.Active = false;
        pane.Title.Object.Active = false;
        Transform inside = pane.window;
        pane.BuildStage(inside);

        SceneObject head = SceneObject.Ui("Head", inside).Filling();
        SceneObject body = SceneObject.Ui("Body", inside).Filling();
        pane.BuildHead(head.Transform, body.Transform);
        pane.BuildPanel(Pictures.Panel(body.Transform, Surfaces.Drawer, "Panel").LowerStrip(0f, PanelHeight).Transform);
        pane.moment = GarageMoment.Build(inside, PanelHeight);
        pane.skins = SkinsController.Build(inside, pane, head, body);
        // As the last sibling, the cross lies above the layers built here, among them the paint
        // shop.
        pane.Cross.Transform.SetAsLastSibling();
        // Swaps the plain Close for CloseTop, so that the cross first closes an open panel of the
        // paint shop. Without the removal, one press would do both.
        pane.Cross.Clicked -= pane.Close;
        pane.Cross.Clicked += pane.CloseTop;
        return pane;
    }

    /// <summary>Shows the hint that the car can be turned, unless the player has already turned the car.</summary>
    public void ShowHint(bool shown) => dragHint.Object.Active = shown && !knowsDrag;

    /// <summary>The car's picture fills the screen down to the panel, and is visible behind the panel's round corners.</summary>
    private void BuildStage(Transform inside)
    {
        SceneObject o = SceneObject.Ui("Stage", inside);
        stage = o.Add<Garage>();
        // StandOn takes off 28 for the round corners, so the picture ends 362 - 28 = 334 above the
        // bottom.
        stage.StandOn(PanelHeight);
        stage.picture = o.Add<RenderPicture>();
        stage.picture.CatchesTaps = true;
    }

    /// <summary>
    /// The paint shop hides everything in <paramref name="body"/>. What is in <paramref name="head"/> is only hidden while the car fills the
    /// whole screen.
    /// </summary>
    private void BuildHead(Transform head, Transform body)
    {
        AmountChip diamonds = AmountChip.Create(head, "diamond", "", withPlus: true, name: "Diamonds").At(14f, 12f, 130f, 42f);
        diamonds.Object.Add<PremiumValue>().amount = diamonds.Label;
        diamonds.Plus!.Clicked += () => GUIController.instance.PremiumShopButton();
        counter = Chip.Create(body, "", Surfaces.Pill, 42f, "Counter");
        counter.Put(152f, 12f);
        cards = GarageCardsController.Build(body, this).LowerStrip(PanelHeight + 8f, GarageCarCard.Height);
        // A method group binds to its object at once, so the cards have to be built before this
        // line.
        counter.Object.Add<Button>().Clicked += cards.Toggle;
        counter.Object.Add<GlobalButtonSound>();
        carName = Texts.OnRoad(head, "", Look.WindowTitle, name: "CarName");
        rank = Pictures.Surface(body, Surfaces.Pill, "Rank");
        tier = Texts.Add(rank.Transform, "", Look.Second, name: "Tier").At(14f, 3f, 57f, 22f).Heavy();
        carStars = Stars.Create(rank.Transform, 0, CarManager.MostStars).Held(Align.Right, 12f, 0f, 60f, 17f);
        reason = Texts.OnRoad(body, "", Look.Body, name: "Reason");

        arrows = [ActionButton.Square(body, "BeforeCar", "caret-left"), ActionButton.Square(body, "NextCar", "caret-right")];
        arrows[0].Clicked += BeforeCar;
        arrows[1].Clicked += NextCar;
        // Shares its place with the row of cards, 370 above the bottom, so Toggle hides the hint
        // while the row is shown.
        dragHint = Texts.OnRoad(body, "", Look.Second, name: "DragHint").LowerStrip(PanelHeight + 8f, 22f, 100f, 100f);
        dragHint.Text = "<icon=hand-swipe-right> " + LocalizationManager.GetText("garage_drag");
        stage.Turned += () => knowsDrag = true;
        stage.Turned += () => ShowHint(false);
    }

    /// <summary>
    /// Places the words above the car, and the arrows beside it. In a low window, the car's rank is in the line of the counters, and the arrows are
    /// just above the row of all cars.
    /// </summary>
    private void FitWindow()
    {
        const float Height = 60f;
        float height = Screen.UiSize.Y / Look.Unit;
        // A height of exactly 800 still gets the normal layout.
        bool isLow = height < LeastHeight;
        carName.Strip(isLow ? 56f : 66f, 40f, 60f, 60f);
        rank.Held(isLow ? Align.TopRight : Align.Top, isLow ? 70f : 0f, isLow ? 19f : 108f, 150f, 28f);
        reason.Strip(isLow ? 95f : 140f, 24f, 30f, 30f);
        float row = height - PanelHeight - GarageCarCard.Height - 8f;
        // A height of 900 gives row 414 and the usual top of 250. A height of 700 gives row 214
        // and top 214 - 60 - 8 = 146, so the arrows end at 206, just 8 above the row of cards.
        float top = MathF.Min(250f, row - Height - 8f);
        arrows[0].Held(Align.TopLeft, 12f, top, 48f, Height);
        arrows[1].Held(Align.TopRight, 12f, top, 48f, Height);
    }

    private void BuildPanel(Transform panel)
    {
        garageProgress = GarageProgressBar.Build(panel).Strip(18f, 24f, 18f, 18f);
        baseBonuses = Group(panel, "garage_car_group", Align.TopLeft);
        starBonuses = Group(panel, "garage_star_group", Align.TopRight);

        SceneObject way = SceneObject.Ui("Blueprints", panel).Filling();
        blueprintButton = way.Add<BlueprintButtonController>();
        blueprintButton.label = Texts.Add(way.Transform, "", Look.Second, Palette.Text2, name: "Way").At(18f, 188f, 196f, 22f);
        blueprintButton.bar = Bar.Create(way.Transform, BarFill.Ice).Strip(187f, 24f, 222f, 18f);
        news = Badge.Create(blueprintButton.bar.Transform, Badge.Dot, "News");
        blueprintButton.button = ActionButton.Create(way.Transform, "BuyBlueprints", "", ButtonKind.Diamonds).Held(Align.TopRight, 18f, 222f, 246f, 56f);
        blueprintButton.button.Clicked += BuyBlueprints;

        changeCarButton = ActionButton.Create(panel, "ChangeCar", "", ButtonKind.Step).Held(Align.TopLeft, 18f, 222f, 246f, 56f);
        changeCarButton.Clicked += ChangeCar;
        ActionButton paint = ActionButton.Create(panel, "Paint", "").Held(Align.TopLeft, 18f, 290f, 246f, 52f);
        paint.Text = "<icon=paint-roller> " + LocalizationManager.GetText("garage_paint");
        // The lambda reads the skins field at the press. Build assigns it only after BuildPanel,
        // so a method group taken here would meet null.
        paint.Clicked += () => skins.ShowMainPanel();
        ActionButton find = ActionButton.Create(panel, "GetBlueprints", "").Held(Align.TopRight, 18f, 290f, 246f, 52f);
        find.Text = "<icon=question> " + LocalizationManager.GetText("get_blueprints");
        find.Clicked += () => GUIController.instance.garageInfo.Show();
        // Comes after both buttons, since it is given them. Its strip from 218 to 284 encloses
        // theirs, which reach from 222 to 278.
        locker = GarageLockerController.Build(panel, changeCarButton, blueprintButton.button).Strip(218f, 66f, 22f, 22f);
    }

    private static CarBonusView[] Group(Transform panel, string titleId, Align side)
    {
        Shape face = Pictures.Surface(panel, Surfaces.Row, titleId).Held(side, 18f, 52f, 246f, 124f);
        Texts.Add(face.Transform, "", Look.Second, Palette.Text2).At(14f, 8f, 216f, 20f).Localize(titleId);
        // Refresh reads one entry of the car's data for each row, so a car needs at least three
        // bonuses and three star bonuses. The rows start at 32, 60 and 88, and the last ends at
        // 114, within the face's height of 124.
        var lines = new CarBonusView[3];
        for (int i = 0; i < lines.Length; i++)
            lines[i] = CarBonusView.Create(face.Transform).Strip(32f + (i * 28f), 26f, 14f, 14f);
        return lines;
    }
}
