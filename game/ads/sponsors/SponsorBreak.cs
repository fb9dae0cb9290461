using System;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

namespace Quorvi.Sponsors;

/// <summary>
/// A word from a sponsor, over the whole screen. The race stands still meanwhile. Whoever watches until the ring is empty has
/// earned his reward; whoever leaves before has not.
/// </summary>
[StepOrder(-500)]
public sealed partial class SponsorBreak : Component
{
    private const float LastsSeconds = 7f;
    private const float FadeSeconds = 0.25f;

    /// <summary>A frame that took longer, because the scene was new, is no time that somebody has watched.</summary>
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

    /// <summary>What the next break pays, with its icon. Whoever shows one may say it; it holds for that one.</summary>
    public static string Promise { get; set; } = "";

    /// <summary>Whether one is on the screen now, if only a last shimmer of it.</summary>
    public static bool IsOn => World.One<SponsorBreak>() != null;

    /// <summary>Shows a break; the answer tells whether it was watched to the end.</summary>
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

    /// <summary>The player has seen enough.</summary>
    public void Leave() => End(false);

    protected override void OnCreated()
    {
        HoldRace();
        if (World.One<TimeSmoother>() is { Stop: false } running)
        {
            // Cars go by an average of many frames: without this they would roll on for two seconds.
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
        // The time begins with the picture. Without one the board alone must do.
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

    /// <summary>Whatever takes it away, its network hears that it is over. Not before: what it pays for opens on a clear screen.</summary>
    protected override void OnDestroyed()
    {
        End(false);
        stage.Object.Destroy();
        ended(wasWatched);
    }

    /// <summary>A stage that begins meanwhile sets the time going again.</summary>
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
        // It is there once the car has arrived.
        board.Object.Active = middle.X - (width / 2f) < 1f;
    }
}
