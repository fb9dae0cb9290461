using Engine;

/// <summary>The game's view of the clock, with a counter of the game time that has really passed.</summary>
[StepOrder(-400)]
public sealed class Time : Component
{
    private static Time? instance;

    // A 32-bit sum runs slow after nine hours and stands still after six days.
    private double sinceStartup;

    public static Time Instance => Life.Alive(instance) ? instance! : instance = SceneObject.Surviving<Time>();

    /// <summary>Game seconds since this object came into being.</summary>
    public float timeSinceStartup => (float)sinceStartup;

    public static float deltaTime => Instance.Frame(Clock.DeltaTime);

    public static float unscaledDeltaTime => Instance.Frame(Clock.UnscaledDeltaTime);

    public static float time => Instance.Frame(Clock.Time);

    public static float unscaledTime => Instance.Frame(Clock.UnscaledTime);

    public static float realtimeSinceStartup => Instance.Frame((float)Clock.RealtimeSinceStartup);

    public static float fixedDeltaTime
    {
        get => Instance.Frame(Clock.FixedDeltaTime);
        set => Clock.FixedDeltaTime = value;
    }

    public static float timeScale
    {
        get => Clock.TimeScale;
        set => Clock.TimeScale = value;
    }

    public static float fixedTime => (float)Clock.FixedTime;

    public static float maximumDeltaTime
    {
        get => Clock.MaximumDeltaTime;
        set => Clock.MaximumDeltaTime = value;
    }

    public static float smoothDeltaTime => Clock.SmoothDeltaTime;

    public static float timeSinceLevelLoad => Clock.TimeSinceSceneLoaded;

    public static int frameCount => Clock.FrameCount;

    public static int renderedFrameCount => Clock.RenderedFrameCount;

    public static int captureFramerate
    {
        get => Clock.CaptureFrameRate;
        set => Clock.CaptureFrameRate = value;
    }

    protected override void OnStep() => sinceStartup += Clock.DeltaTime;

    /// <summary>Passes a value of the clock on; that it goes through the instance is what makes the first reader create it.</summary>
    private float Frame(float value) => value;
}
