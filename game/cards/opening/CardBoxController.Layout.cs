/*
 * Builds the stage on which boxes open and holds each movement and text shown there. Build creates
 * the whole tree once and leaves the stage hidden; Play then runs SetBox, FlyIn and OpenBox, and
 * for each find SetCard, Rise, TurnCard, ShowWords and LeaveCard. The movements only start a tween
 * and return, so Play itself waits for the matching seconds. Tweens of the box go through MoveBox
 * and those of the card through MoveCard, where a new one replaces the old, and OnStep moves the
 * box only between them.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Quorvi.Localization;

public sealed partial class CardBoxController
{
    private const float CardWidth = 162f;
    private const float CardHeight = 221f;

    /// <summary>The card is drawn as in the album, only larger.</summary>
    private const float CardScale = 2f;

    private const float BoxSize = 300f;

    // The most pictures of cards, or names of blueprints, that are listed for a skipped box.
    private const int ToldPictures = 7;
    private const int ToldNames = 3;

    /// <summary>The share of its flight after which the box touches the ground. It matches the sound.</summary>
    private const float Landing = 0.75f;

    // Heights above the middle of the stage, in the units of the design (see Look.Px).
    private const float ClosedBoxY = -40f;
    private const float OpenBoxY = -323f;
    private const float CardY = 117f;

    private static readonly Vector2 stageSize = Look.Px(540f, 960f);

    /// <summary>
    /// Indexed by the rarity that Play clamps to the range of suspense, so both arrays need the
    /// same length.
    /// </summary>
    private static readonly string[] revealSounds = ["card_common", "card_rare", "card_epic", "card_legendary", "card_legendary"];

    /// <summary>The colour of the rays while no card is there.</summary>
    private static readonly Color calm = Palette.Edge.Fade(0.35f);

    private static readonly Surface night = new()
    {
        Fill = [Color.Hex(0x16205A), Color.Hex(0x0B1030)],
        Run = FillRun.Out,
    };

    private static readonly Surface cardBack = new()
    {
        Fill = [Color.Hex(0x4759AE), Color.Hex(0x25316B)],
        Corner = Look.Px(14f),
        Line = Color.Hex(0x8C9CE6),
        LineWidth = Look.Px(3f),
    };

    /// <summary>
    /// Build and its helpers fill the fields marked null!, so the component works only when it is
    /// made through Build.
    /// </summary>
    private Shape stage = null!;
    private UiGroup stageGroup = null!;
    private Cover cover = null!;

    /// <summary>Everything on the stage except the counter and the skip button.</summary>
    private RectTransform content = null!;

    private Rays rays = null!;
    private Confetti confetti = null!;
    private Image box = null!;

    /// <summary>Shown only while the box is closed.</summary>
    private Label boxName = null!;

    private BoxLight light = null!;
    private CardPlate card = null!;
    private Shape back = null!;
    private RectTransform cardHolder = null!;
    private UiGroup cardGroup = null!;

    /// <summary>The texts about the card, which fade together with it.</summary>
    private UiGroup words = null!;

    private Label title = null!;
    private Label copies = null!;
    private Shape copiesStar = null!;
    private Chip newChip = null!;
    private Shape bonus = null!;
    private Label bonusText = null!;
    private Stars stars = null!;
    private Chip counter = null!;
    private ActionButton skip = null!;
    private Label hint = null!;
    private SoundSource waitSound = null!;
    private Toast news = null!;
    private Tween? boxMotion;
    private Tween? cardMotion;
    private Tween? fade;
    /// <summary>
    /// Set by OpenBox and cleared by SetBox. It keeps OnStep from pulling the open box back to the
    /// place of the closed one.
    /// </summary>
    private bool isOpen;

    /// <summary>
    /// BuildCard must run before BuildControls, because the hint becomes a child of the words that
    /// BuildCard creates. The toast hangs on the outer object instead of the stage, so the list of
    /// a skipped box stays visible after the stage is switched off.
    /// </summary>
    public static CardBoxController Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(CardBoxController), parent).Filling();
        var show = o.Add<CardBoxController>();
        show.stage = Pictures.Panel(o.Transform, night, "Stage").Filling();
        show.cover = show.stage.Object.Add<Cover>();
        show.stageGroup = show.stage.Object.Add<UiGroup>();
        show.stage.Object.Add<Button>().Clicked += show.MakeActionOnBox;
        SceneObject content = SceneObject.Ui("Content", show.stage.Transform);
        show.content = content.Rect.Place(new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, stageSize);
        show.BuildScenery(content.Transform);
        show.BuildCard(content.Transform);
        show.BuildControls();
        show.waitSound = Sounds.Add(o, "box_wait_loop", GameMixer.Instance.Interface);
        show.waitSound.Loop = true;
        show.stage.Object.Active = false;
        show.news = Toast.CreateList(o.Transform, "SkippedCards");
        NotePlace.Keep(show.news);
        return show;
    }

    protected override void OnResized() => Fit();

    protected override void OnStart() => Fit();

    private static string Say(string id, params string[] values) => LocalizationManager.GetText(id, values);

    private static string NameOfCar(int id) => id < 0 ? Say("cards_garage_blueprints") : CarContainer.Instance.TitleOf(id);

    /// <summary>
    /// Shrinks the content when the screen is lower than the design and never enlarges it: at three
    /// quarters of the design height the scale is 0.75. The counter and the skip button are
    /// children of the stage, so they keep their size.
    /// </summary>
    private void Fit()
    {
        float scale = MathF.Min(1f, Rect.Height / stageSize.Y);
        content.LocalScale = new Vector3(scale, scale, 1f);
    }

    private void BuildScenery(Transform parent)
    {
        rays = Rays.Create(parent, Color.White).Held(Align.Center, 0f, CardY, 1300f, 1300f);
        // The centre lies at -323 + 195 = -128, so with a height of 330 the light's lower edge is
        // at -293, 30 above the middle of the open box.
        light = SceneObject.Ui("Light", parent).Add<BoxLight>().Held(Align.Center, 0f, OpenBoxY + 195f, 470f, 330f);
        box = Pictures.Icon(parent, "box-iron", name: "Box").Held(Align.Center, 0f, 0f, BoxSize, BoxSize);
        boxName = Texts.OnRoad(box.Transform, "", Look.WindowTitle, name: "BoxName").Held(Align.Top, 0f, -26f, 500f, 44f);
        confetti = Confetti.Create(parent).Held(Align.Center, 0f, CardY, 540f, 540f);
    }

    private void BuildCard(Transform parent)
    {
        cardHolder = SceneObject.Ui("CardHolder", parent).Rect;
        cardHolder.Place(new Vector2(0.5f), new Vector2(0.5f), Look.Px(0f, CardY), Look.Px(CardWidth, CardHeight));
        cardGroup = cardHolder.Object.Add<UiGroup>();
        card = CardPlate.Create(cardHolder, CardWidth, CardHeight).Held(Align.Center, 0f, 0f, CardWidth, CardHeight);
        back = Pictures.Surface(cardHolder, cardBack, "Back").Filling();
        Pictures.Icon(back.Transform, "card-back-2").Held(Align.Center, 0f, 0f, 130f, 130f);
        Pictures.Icon(back.Transform, "goal-race").Held(Align.Center, 0f, 0f, 80f, 80f);
        copiesStar = Pictures.Surface(cardHolder, Surfaces.Plate with { Corner = Surface.Round }, "Copies").Held(Align.TopRight, -15f, 27f, 42f, 42f);
        copies = Texts.Add(copiesStar.Transform, "", Look.Section, Palette.OnAmber, Align.Center).Filling(2f, 2f, 2f, 3f);
        newChip = Chip.Create(cardHolder, "", Surfaces.Ribbon, 22f, "New").Held(Align.TopLeft, -20f, -18f, 50f, 22f);
        // The words are not children of the card holder, so they neither turn nor scale with the
        // card. LeaveCard has to fade them separately.
        words = SceneObject.Ui("Words", parent).Add<UiGroup>().Filling();
        title = Texts.OnRoad(words.Transform, "", Look.Px(38f), name: "Title").Held(Align.Center, 0f, CardY + 268f, 500f, 56f);
        bonus = Pictures.Surface(words.Transform, Surfaces.Glass, "Bonus").Held(Align.Center, 0f, CardY - 268f, 420f, 58f);
        bonusText = Texts.Add(bonus.Transform, "", Look.Section, align: Align.Center).Filling(14f, 0f, 14f, 2f);
        stars = Stars.Create(bonus.Transform, 0, count: 3).Held(Align.Center, 0f, 0f, 92f, 26f);
    }

    private void BuildControls()
    {
        counter = Chip.Create(stage.Transform, "", Surfaces.Pill, 40f, "Counter").Held(Align.TopLeft, 16f, 16f, 110f, 40f);
        skip = ActionButton.Create(stage.Transform, "Skip", "").Held(Align.TopRight, 14f, 14f, 104f, 44f);
        skip.Clicked += ForceDestroyBox;
        skip.Text = Say("cards_skip") + " <icon=skip-forward>";
        hint = Texts.OnRoad(words.Transform, "", Look.Name, name: "Hint").Held(Align.Bottom, 0f, 8f, 500f, 28f);
    }

    /// <summary>Prepares the stage for a box that hasn't flown in yet.</summary>
    private void SetBox(BoxShow show)
    {
        box.Picture = Icons.Get(show.Box);
        box.Color = Color.White;
        boxName.Text = show.Name;
        rays.Color = calm;
        // LeaveCard fades the words to 0, and the opening hint of the next box is one of them, so
        // it would stay invisible without this.
        words.Opacity = 1f;
        light.Color = Color.Clear;
        isOpen = false;
        cardHolder.Object.Active = false;
        title.Text = hint.Text = "";
        bonus.Object.Active = counter.Object.Active = skip.Object.Active = false;
    }

    /// <summary>
    /// Squaring the fall makes the box speed up on its way down. Halfway to the landing it has
    /// covered a quarter of the way: 620 - 660 * 0.25 = 455, tilted by -12 degrees. Landing comes
    /// at 0.75 * 0.8 = 0.6 seconds, and the hop then peaks 26 higher at t = 0.875.
    /// </summary>
    private void FlyIn()
    {
        float from = Look.Px(620f);
        float to = Look.Px(ClosedBoxY);
        MoveBox(FlySeconds, t =>
        {
            // The box lands and jumps once more.
            float fall = MathF.Min(t / Landing, 1f);
            float hop = t < Landing ? 0f : MathF.Sin((t - Landing) / (1f - Landing) * MathF.PI) * Look.Px(26f);
            PlaceBox(from + ((to - from) * fall * fall) + hop, 1f, (1f - fall) * -24f);
        });
    }

    /// <summary>While the closed box waits for a tap, it slowly grows and shrinks, and shakes now and then.</summary>
    protected override void OnStep()
    {
        // A running tween places the box too, so the idle movement waits until FlyIn has finished.
        if (current == null || isOpen || boxMotion is { IsDone: false })
            return;
        // The time stays a double until the remainder is taken, because a float would lose the
        // fine steps after a long session. The shake fills the first 0.36 seconds of every 1.6
        // with two full swings of 4 degrees; the size moves between 0.975 and 1.025 every 2.4
        // seconds.
        double time = Clock.UnscaledTimeAsDouble;
        double knock = time % 1.6;
        float shake = knock < 0.36 ? MathF.Sin((float)knock / 0.36f * MathF.Tau * 2f) * 4f : 0f;
        PlaceBox(Look.Px(ClosedBoxY), 1f + (0.025f * MathF.Sin((float)(time % 2.4 / 2.4) * MathF.Tau)), shake);
    }

    private void OpenBox(BoxShow show)
    {
        Toast.MakeRoom();
        box.Picture = Icons.Get(show.Box + "-open");
        boxName.Text = hint.Text = "";
        // Pieces counts copies, so a box with a single entry of three equal cards can be skipped,
        // while one lone card can't.
        bool canSkip = show.Pieces > 1 && !IsTutorial;
        skip.Object.Active = counter.Object.Active = canSkip;
        SetCounter(0, show.Pieces);
        float from = Look.Px(ClosedBoxY);
        float to = Look.Px(OpenBoxY);
        isOpen = true;
        MoveBox(OpenSeconds, t =>
        {
            // The box swells to 1.16 at the middle of the way and is back at 1 when it arrives.
            // The light stays at 0 until t = 0.5, has 0.325 at t = 0.75 and ends at 0.65.
            PlaceBox(from + ((to - from) * t), 1f + (0.16f * MathF.Sin(t * MathF.PI)), 0f);
            // The light appears in the second half of the movement.
            light.Color = Color.White.Fade(0.65f * MathF.Max(0f, (t * 2f) - 1f));
        });
    }

    private void SetCounter(int shown, int all) =>
        counter.Text = $"{"<icon=cards>".In(Palette.Ice)} {Say("cards_counter", NumberText.Of(shown), NumberText.Of(all))}";

    /// <summary>
    /// Fills the front before Rise shows the back, so nothing is given away early. The count in
    /// shown already includes all copies of this find: entries of 3 and 2 copies make the counter
    /// read 3, then 5. Star, chip and bonus stay hidden until ShowWords.
    /// </summary>
    private void SetCard(BoxShow show, BoxShow.Find find, int shown)
    {
        SetCounter(shown, show.Pieces);
        if (show.HasBlueprints)
            SetBlueprint(find.Piece.index, (int)find.Piece.type);
        else
            SetCard(find.Piece);
        copies.Text = "x" + NumberText.Of(find.Count);
        newChip.Text = Say("cards_new");
        copiesStar.Object.Active = newChip.Object.Active = bonus.Object.Active = false;
        title.Text = "";
        hint.Text = "";
        words.Opacity = 1f;
    }

    private void SetCard(CardInformations piece)
    {
        card.Show(piece.type, piece.index);
        stars.Object.Active = false;
        bonusText.Text = $"{CardLook.BonusName(piece.type, piece.index).In(Palette.Text2)}  {NextText.Of(CardLook.Bonus(piece), CardLook.NextBonus(piece))}";
    }

    /// <summary>Shows a blueprint, with the progress of its car or of the garage.</summary>
    private void SetBlueprint(int car, int tier)
    {
        // Only ids below 0 mean the garage, so car 0 is an ordinary car. The garage has no tier
        // text and no stars and shows a hint in place of them.
        bool isGarage = car < 0;
        card.ShowPicture(SpriteHolder.instance.GetCarIcon(car), tier, isKnown: true);
        // Here the tier counts from 0, because BoxShow.Of took 1 off to use it as a card type. The
        // text adds the 1 again.
        card.Corner.Text = isGarage ? "" : Say("cards_tier", NumberText.Of(tier + 1));
        card.Name.Text = NameOfCar(car);
        (int has, int needs) = isGarage
            ? GarageManager.Instance.GetProgress()
            : (CarManager.Instance.GetBlueprints(car), CarContainer.Instance.GetMaxBlueprints(car));
        // The player may have more blueprints than the car needs now. The rest counts for later stars.
        card.ShowProgress(needs > 0 ? int.Min(has, needs) : has, needs);
        stars.Object.Active = !isGarage;
        if (!isGarage)
            stars.Earned = CarManager.Instance.StarsUnlocked(car);
        bonusText.Text = isGarage ? Say("cards_garage_hint") : "";
    }

    /// <summary>The card rises face down, but the colour of the rays already shows its rarity.</summary>
    private void Rise(int rarity)
    {
        Color glow = Color.Lerp(RarityLook.Light(rarity), RarityLook.Middle(rarity), 0.5f).Fade(0.65f);
        float from = Look.Px(OpenBoxY + 40f);
        float to = Look.Px(CardY);
        cardHolder.Object.Active = true;
        SetFace(isFront: false);
        // One tween covers both the rise and the wait after it, and its length must match the
        // seconds that Play waits.
        MoveCard(RiseSeconds + suspense[rarity], t =>
        {
            // Turns the time of the whole tween into the share of the rise alone. At rarity 2 the
            // tween lasts 0.3 + 0.35 = 0.65 seconds, so way reaches 1 at about t = 0.46 and the
            // rest is suspense.
            float way = MathF.Min(1f, t * (RiseSeconds + suspense[rarity]) / RiseSeconds);
            float up = Ease.OutCubic(way);
            // The card trembles only once it has risen, by up to half a degree per step of rarity:
            // 2 degrees at rarity 4, none at 0.
            float tremble = way < 1f ? 0f : MathF.Sin(t * 70f) * rarity * 0.5f;
            PlaceCard(from + ((to - from) * up), 0.25f + (0.75f * up), 1f, tremble);
            cardGroup.Opacity = MathF.Min(1f, way * 3f);
            rays.Color = Color.Lerp(calm, glow, way);
        });
    }

    /// <summary>
    /// The width goes from 1 to 0 and back to 1, which looks like a turn, and the faces are swapped
    /// at the narrowest point. The lower limit of 0.02 keeps the scale from becoming zero. Play
    /// calls ShowWords after 60 percent of the time, when the front is already visible.
    /// </summary>
    private void TurnCard() => MoveCard(TurnSeconds, t =>
    {
        SetFace(isFront: t > 0.5f);
        PlaceCard(Look.Px(CardY), 1f + (0.08f * MathF.Sin(t * MathF.PI)), MathF.Max(MathF.Abs(1f - (t * 2f)), 0.02f), 0f);
    });

    private void ShowWords(BoxShow show, BoxShow.Find find, int rarity)
    {
        title.Text = Say(show.HasBlueprints ? "cards_reveal_blueprint" : "cards_reveal_" + CardLook.Number(rarity));
        title.Color = RarityLook.Light(rarity);
        Motion.Pop(title, 0.3f);
        copiesStar.Object.Active = find.Count > 1;
        // Until the cards tutorial is finished, each card gets the chip and its sound, even if the
        // player had it before. Blueprints never get them.
        newChip.Object.Active = find.IsNew || (!show.HasBlueprints && !TutorialController.GetCardTutorialFinish());
        if (newChip.Object.Active)
            Sounds.Play("card_new");
        bonus.Object.Active = true;
        Motion.Pop(bonus, 0.25f);
        hint.Text = "<icon=hand-tap> " + Say("cards_next_hint");
        if (rarity >= (int)CardType.Epic)
            confetti.Burst();
    }

    /// <summary>Lists what was in a skipped box, the best first.</summary>
    private void TellRest(BoxShow show)
    {
        // Sorts by type, then new before known, then by number of copies. The first kind also
        // gives the list its colour, which needs at least one find; Show drops empty boxes before
        // they get here.
        CardInformations[] kinds = [.. show.Finds.OrderByDescending(static find => (find.Piece.type, find.IsNew, find.Count)).Select(static find => find.Piece)];
        // The common and the rare card of a part have the same picture, so list each picture only once.
        List<string> signs = [.. kinds.Select(kind => show.HasBlueprints ? NameOfCar(kind.index) : Sign(kind)).Distinct()];
        int room = show.HasBlueprints ? ToldNames : ToldPictures;
        string list = show.HasBlueprints ? string.Join(", ", signs.Take(room)) : $"<size=30>{string.Join(' ', signs.Take(room))}</size>";
        // The rest counts different pictures or names, not pieces: 9 pictures with room for 7 end
        // in "+2".
        if (signs.Count > room)
            list += " +" + NumberText.Of(signs.Count - room);
        else if (signs.Count == 1 && !show.HasBlueprints)
            list += " " + CardLook.NameOf(kinds[0].type, kinds[0].index);
        news.Show(
            show.Box, TileColor.Blue, Say(show.HasBlueprints ? "tutorial_part_9_9" : "cards_premium_shop", NumberText.Of(show.Pieces)),
            list.In(RarityLook.Light((int)kinds[0].type)));

        static string Sign(CardInformations card) => $"<icon={((Icon)CardLook.PictureOf(card.type, card.index)).Name}>";
    }

    private void LeaveCard()
    {
        // Starts from the colour the rays have now and ends at calm, where the next Rise begins,
        // so the colour doesn't jump between cards.
        Color glow = rays.Color;
        MoveCard(LeaveSeconds, t =>
        {
            PlaceCard(Look.Px(CardY + (60f * t)), 1f - (0.25f * t), 1f, 0f);
            cardGroup.Opacity = words.Opacity = 1f - t;
            rays.Color = Color.Lerp(glow, calm, t);
        });
    }

    /// <summary>Fades the stage in or out. While it fades, the race is visible behind it and must be drawn.</summary>
    private void FadeStage(bool isOn)
    {
        fade?.Stop();
        // Starting from the present opacity lets a fade turn round halfway without a jump. When
        // another box follows at once, a stage in full view simply stays at 1.
        float from = stage.Object.Active ? stageGroup.Opacity : UiGroup.Unseen;
        float to = isOn ? 1f : 0f;
        stage.Object.Active = true;
        // Input is blocked from the start of a fade in and released at the start of a fade out,
        // but the cover is enabled only when the stage has fully faded in.
        stageGroup.BlocksInput = isOn;
        cover.Enabled = false;
        fade = Tween.Run(this, FadeSeconds, t => stageGroup.Opacity = from + ((to - from) * t), done: () => stage.Object.Active = cover.Enabled = isOn);
    }

    private void SetFace(bool isFront)
    {
        back.Object.Active = !isFront;
        card.Object.Active = isFront;
    }

    /// <summary>
    /// Stops the earlier tween first, since two of them would write the same position in turn.
    /// OnStep reads boxMotion to learn whether the box is free.
    /// </summary>
    private void MoveBox(float seconds, Action<float> place)
    {
        boxMotion?.Stop();
        boxMotion = Tween.Run(box, seconds, place);
    }

    private void MoveCard(float seconds, Action<float> place)
    {
        cardMotion?.Stop();
        cardMotion = Tween.Run(this, seconds, place);
    }

    private void PlaceBox(float y, float scale, float angle)
    {
        box.Rect.AnchoredPosition = new Vector2(0f, y);
        box.Transform.LocalScale = new Vector3(scale, scale, 1f);
        box.Transform.LocalEulerAngles = new Vector3(0f, 0f, angle);
    }

    /// <summary>
    /// Expects y already converted by Look.Px. The width narrows only the horizontal scale, for the
    /// turn. With scale and width at 1 the holder of 162 by 221 appears as 324 by 442.
    /// </summary>
    private void PlaceCard(float y, float scale, float width, float angle)
    {
        cardHolder.AnchoredPosition = new Vector2(0f, y);
        cardHolder.LocalScale = new Vector3(scale * CardScale * width, scale * CardScale, 1f);
        cardHolder.LocalEulerAngles = new Vector3(0f, 0f, angle);
    }
}
