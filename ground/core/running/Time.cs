using Engine;

/// <summary>The engine's clock, and a counter of the game time that has passed since this object was created.</summary>
[StepOrder(-400)]
public sealed class Time : Component
{
    private static Time? instance;

    // A double, because a float would count too slowly after nine hours and stop after six days.
    private double sinceStartup;

    public static Time Instance => Life.Alive(instance) ? instance! : instance = SceneObject.Surviving<Time>();

    /// <summary>Game seconds since this object was created.</summary>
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

    /// <summary>Returns the value unchanged. It is an instance method so that the first read creates the instance.</summary>
    private float Frame(float value) => value;
}
