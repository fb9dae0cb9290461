using System;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

namespace Quorvi.Sponsors;

/// <summary>A sponsor's ad over the whole screen, while the race stands still.</summary>
[StepOrder(-500)]
public sealed partial class SponsorBreak : Component
{
    private const float LastsSeconds = 7f;
    private const float FadeSeconds = 0.25f;

    /// <summary>The most seconds that one frame adds to the watched time, so that slow frames skip no part of the ad.</summary>
    private const float LongestFrame = 0.1f;

    private SponsorBrand brand = null!;
    private SponsorStage stage = null!;
    private Action<bool> ended = null!;
    private Task? building;
    private float watched;
    private float raceSpeed;
    private TimeSmoother? raceTime;
    private bool isRewarded;
    private bool isOver;
    private bool wasWatched;

    /// <summary>The reward for watching the next break, as a text with an icon. Later breaks don't show it.</summary>
    public static string Promise { get; set; } = "";

    /// <summary>Whether a break is on the screen now, even if it is already fading out.</summary>
    public static bool IsOn => World.One<SponsorBreak>() != null;

    /// <summary>Shows a break. When it is over, <paramref name="ended"/> is told whether the player has watched it to the end.</summary>
    public static void Play(SponsorBrand brand, bool isRewarded, Action<bool> ended)
    {
        string promise = Promise;
        Promise = "";
        World.Build(() =>
        {
            SponsorBreak made = SceneObject.Ui(nameof(SponsorBreak)).Add<SponsorBreak>();
            made.Object.Survive();
            made.brand = brand;
            made.stage = brand.MakeStage();
            made.ended = ended;
            made.isRewarded = isRewarded;
            made.Layout(promise);
            return made;
        });
    }

    /// <summary>Ends the break early. It then doesn't count as watched.</summary>
    public void Leave() => End(false);

    protected override void OnCreated()
    {
        HoldRace();
        if (World.One<TimeSmoother>() is { Stop: false } running)
        {
            // The cars' time is an average over many frames. Without this they would roll on for two seconds.
            raceTime = running;
            running.ForceStop();
        }
        WindowCounts.AddFullScreen();
        if (Renderer.IsDrawing)
            building = Workers.Run(stage.Build);
        Tween.Run(this, FadeSeconds, t => group.Opacity = MathF.Max(t, UiGroup.Unseen));
    }

    protected override void OnStep()
    {
        if (isOver)
            return;
        HoldRace();
        if (Input.UseBack())
        {
            Leave();
            return;
        }
        // The time begins when the 3D scene is built.
        if (building is { IsCompleted: false } && !Clock.IsByHand)
            return;
        if (picture == null && building != null)
            ShowPicture(building);
        watched += MathF.Min(Clock.UnscaledDeltaTime, LongestFrame);
        ShowTime(MathF.Max(LastsSeconds - watched, 0f));
        PlaceBoard();
        if (watched >= LastsSeconds)
            End(true);
    }

    /// <summary>Calls <see cref="ended"/> only now, so that the window with the reward opens on a free screen.</summary>
    protected override void OnDestroyed()
    {
        End(false);
        stage.Object.Destroy();
        ended(wasWatched);
    }

    /// <summary>Stops the race. Call it in every step, because a new stage of the race sets the time scale back to 1.</summary>
    private void HoldRace()
    {
        if (Clock.TimeScale != 0f)
            raceSpeed = Clock.TimeScale;
        Clock.TimeScale = 0f;
    }

    private void End(bool whole)
    {
        if (isOver)
            return;
        isOver = true;
        wasWatched = whole;
        Clock.TimeScale = raceSpeed;
        if (Life.Alive(raceTime))
            raceTime.ForceStart();
        WindowCounts.RemoveFullScreen();
        if (!IsDestroyed)
            Tween.Run(this, FadeSeconds, t => group.Opacity = 1f - t, done: Object.Destroy);
    }

    private void PlaceBoard()
    {
        (Vector2 middle, float width) = stage.Pose(watched);
        Vector2 screen = Screen.UiSize;
        board.Rect.AnchoredPosition = middle * screen;
        float scale = width * screen.X / board.Rect.Size.X;
        board.Transform.LocalScale = new Vector3(scale, scale, 1f);
        // The board is hidden until it reaches the screen.
        board.Object.Active = middle.X - (width / 2f) < 1f;
    }
}
