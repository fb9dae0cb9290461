using Engine;

namespace Quorvi;

/// <summary>The frame time by which everything in the race moves: smoothed, and 0 while the race stands still.</summary>
public sealed class TimeSmoother : Component
{
    private const int ListLength = 128;
    public const float UsualFrame = 0.016f;

    private readonly float[] timeList = new float[ListLength];
    private int index;
    private float oldSmoothTime;
    private float smoothDeltaTime;
    private bool stop;

    public TimeSmoother()
    {
        // The race reads the frame time before the first step of this component.
        ClearWithValue(UsualFrame);
    }

    public static TimeSmoother instance => World.Need<TimeSmoother>();

    public bool Stop => stop;

    /// <summary>Set by <see cref="GameController"/> while the race has to wait. <see cref="ForceStart"/> doesn't end this wait.</summary>
    public bool Waits { get; set; }

    public float SmoothDeltaTime() => smoothDeltaTime;

    /// <summary>The frame time without smoothing.</summary>
    public float DeltaTime() => Time.deltaTime;

    /// <summary>Freezes the race from the next frame on.</summary>
    public void ForceStop() => stop = true;

    public void ForceStart() => stop = false;

    /// <summary>Replaces all measured frame times by one value, so that the race goes on evenly when the frame rate changes.</summary>
    public void ClearWithValue(float value)
    {
        System.Array.Fill(timeList, value);
        CalculateSmoothDeltaTime();
    }

    protected override void OnAfterStep()
    {
        if (stop || Waits)
        {
            smoothDeltaTime = 0f;
            return;
        }
        AddTime();
        CalculateSmoothDeltaTime();
    }

    private void AddTime()
    {
        if (index == ListLength)
            index = 0;
        timeList[index++] = Time.deltaTime;
    }

    private void CalculateSmoothDeltaTime()
    {
        float sum = 0f;
        foreach (float time in timeList)
            sum += time;
        oldSmoothTime = smoothDeltaTime = ((sum * (1f / ListLength)) + oldSmoothTime) * 0.5f;
    }
}
