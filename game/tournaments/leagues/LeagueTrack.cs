/*
 * Draws the ten divisions of a league as stops on a bar and rolls a car to the current one. Build
 * creates the parts, Show colours the stops, writes the texts and starts the roll, and RollTo
 * places car, bar and bubble for each step of it. Two fields carry the state between calls: the
 * stop where the car stands now, and the stop it is heading for. CompetitionController calls
 * Rewind before Show when its list opens, so the car drives the whole way then; a refresh of the
 * open list continues from the current place.
 */
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>The way through the player's own league: ten numbered stops, and a car that rolls to the player's division.</summary>
public sealed class LeagueTrack : Component
{
    /// <summary>
    /// LeagueController also uses this for the place it reserves, so its OwnHeight has to grow
    /// along with it.
    /// </summary>
    public const float Height = 142f;

    /// <summary>
    /// Has to equal the number of divisions in a league, since Show compares stop indexes with
    /// League.Division, which runs from 0 to 9.
    /// </summary>
    private const int Stops = 10;
    private const float StopSize = 34f;
    private const float Width = 484f;
    private const float CarWidth = 84f;
    private const double RollSeconds = 0.9;

    private static readonly Surface passed = new() { Fill = [Palette.Mint, Color.Hex(0x1FB488)], Corner = Surface.Round, Line = Palette.Text, LineWidth = Look.Px(2f) };
    private static readonly Surface here = new() { Fill = [Color.Hex(0xFFD166), Palette.Amber], Corner = Surface.Round, Line = Color.Hex(0xFFF1CC), LineWidth = Look.Px(2f), Glow = Palette.Amber.Fade(0.6f), GlowBlur = Look.Px(12f) };
    private static readonly Surface ahead = new() { Fill = [Color.Hex(0x1E2654)], Corner = Surface.Round, Line = Palette.Edge, LineWidth = Look.Px(2f) };

    private readonly Shape[] stops = new Shape[Stops];
    private readonly Label[] numbers = new Label[Stops];
    private Shape driven = null!;
    private Image car = null!;
    private Component bubble = null!;
    private Label division = null!;
    private Label next = null!;
    private Tween? roll;
    /// <summary>
    /// The car's current stop, with a fraction while it rolls. RollTo writes it at each step, so a
    /// roll that is cut short can go on from there.
    /// </summary>
    private float shown;

    /// <summary>The stop to which the car rolls, or has rolled.</summary>
    private int goal;

    /// <summary>
    /// The car isn't put at a stop here. That takes a Rewind, because a first Show in division 0
    /// returns before it moves anything.
    /// </summary>
    public static LeagueTrack Build(Transform parent)
    {
        LeagueTrack track = SceneObject.Ui(nameof(LeagueTrack), parent).Add<LeagueTrack>().Sized(Width, Height);
        // Runs from the centre of the first stop to the centre of the last, hence half a stop of
        // inset at each end.
        Pictures.Surface(track.Transform, Surfaces.Well, "Way").Held(Align.TopLeft, StopSize / 2f, 62f, Width - StopSize, 18f);
        track.driven = Pictures.Surface(track.Transform, new Surface { Fill = [Palette.Mint], Corner = Surface.Round }, "Driven").Held(Align.TopLeft, StopSize / 2f, 64f, 10f, 14f);
        for (int i = 0; i < Stops; i++)
        {
            track.stops[i] = Pictures.Surface(track.Transform, ahead, "Stop").Held(Align.TopLeft, PlaceOf(i), 54f, StopSize, StopSize);
            track.numbers[i] = Texts.Add(track.stops[i].Transform, "", Look.Body, align: Align.Center).Filling().Heavy();
        }
        track.car = Pictures.Icon(track.Transform, "car-profile", name: "Car");
        track.car.Rect.Place(new Vector2(0f, 1f), new Vector2(0.5f, 1f), default, Look.Px(CarWidth, CarWidth * 0.69f));
        Shape tip = Pictures.Surface(track.Transform, new Surface { Fill = [Palette.Text], Corner = Look.Px(9f) }, "Here").Held(Align.TopLeft, 0f, 14f, 112f, 28f);
        Texts.Add(tip.Transform, "", Look.Second, Palette.Navy, Align.Center).Filling(8f, 0f, 8f, 0f).Localize("league_here");
        track.bubble = tip;
        track.division = Texts.Add(track.Transform, "", Look.Body, name: "Division").At(0f, 108f, 190f, 24f);
        track.next = Texts.Add(track.Transform, "", Look.Body, align: Align.Right, name: "Next").Held(Align.TopRight, 0f, 108f, 300f, 24f);
        track.division.Bold = track.next.Bold = true;
        return track;
    }

    /// <summary>Shows the place of a stage. The car rolls there from where it was shown last.</summary>
    public void Show(int stage)
    {
        var league = League.Of(stage);
        for (int i = 0; i < Stops; i++)
        {
            // Stage 88 is division 7 of league 1: stops 0 to 6 are passed, stop 7 is the current
            // one, and 8 and 9 lie ahead.
            stops[i].Surface = i < league.Division ? passed : i == league.Division ? here : ahead;
            numbers[i].Text = i < league.Division ? "<icon=check>" : NumberText.Of(i + 1);
            numbers[i].Color = i < league.Division ? Palette.OnMint : i == league.Division ? Palette.OnAmber : Palette.Text2;
        }
        division.Text = LocalizationManager.GetText("league_division", NumberText.Of(league.Division + 1));
        // Counts up to the first stage of the next league: for stage 88 that is 101, so 13 are
        // left. The sum of both below is thus a stage of the next league, whose title is shown.
        int toGo = League.FirstStageOf(league.Index + 1) - stage;
        next.Text = league.Index + 1 < League.Count
            ? LocalizationManager.GetText("league_next", NumberText.Of(toGo), LocalizationManager.GetText(League.Of(stage + toGo).TitleId))
            : "";
        car.Picture = SpriteHolder.instance.GetCarIcon(CarManager.Instance.GetCurrentCarID());
        // A refresh within the same division leaves a running roll alone instead of starting it
        // again.
        if (goal == league.Division)
            return;
        // In a new league, the car begins at the start.
        if (shown > league.Division)
            Rewind();
        // Two rolls at once would both move the car. The new one starts at the place reached so
        // far, for example 4.5, not at the old goal.
        roll?.Stop();
        goal = league.Division;
        float from = shown;
        float to = goal;
        roll = Tween.Run(this, RollSeconds, t => RollTo(from + ((to - from) * t)), Ease.InOutSine);
    }

    /// <summary>Puts the car back to the start, so that the next <see cref="Show"/> lets it drive the whole way.</summary>
    public void Rewind()
    {
        roll?.Stop();
        // Cleared together with the position; with the old goal left in place, Show would return
        // early and the car would stay at the start.
        goal = 0;
        RollTo(0f);
    }

    /// <summary>
    /// The left edge of a stop, 50 per stop: (484 - 34) / 9. Stop 9 begins at 450 and so ends
    /// exactly at the width of 484. Fractions give places between stops.
    /// </summary>
    private static float PlaceOf(float stop) => stop * (Width - StopSize) / (Stops - 1);

    private void RollTo(float stop)
    {
        shown = stop;
        float x = PlaceOf(stop);
        // Keeps the car's centre between 34 and 450, so that it sticks out by at most 8 at either
        // end. At stop 0 the centre would otherwise be at 17.
        car.Rect.AnchoredPosition = Look.Px(float.Clamp(x + (StopSize / 2f), (CarWidth / 2f) - 8f, Width + 8f - (CarWidth / 2f)), 0f);
        // The bar begins at the centre of the first stop, so a width of x reaches the centre of
        // the current one. At stop 0 a width of 1 remains.
        driven.Rect.Width = Look.Px(x + 1f);
        // Near the end of the way, the bubble has room only behind the car.
        bubble.Rect.AnchoredPosition = Look.Px(x < Width * 0.62f ? x + 80f : x - 146f, -14f);
    }
}
