using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>Adds a fiftieth of a second in each frame. So it shows the real time only at fifty frames a second.</summary>
public sealed class Timer : Component
{
    public Label text = null!;

    private float time;

    public void Reset() => time = 0f;

    /// <summary>Starts the same routine twice, to see both side by side in a debugger.</summary>
    public void Test()
    {
        StartRoutine(Test2());
        StartRoutine(Test2());
    }

    public IEnumerator<Wait> Test2()
    {
        yield return default;
    }

    protected override void OnStep()
    {
        time += Time.fixedDeltaTime;
        text.Text = time.ToString(CultureInfo.InvariantCulture);
    }
}
