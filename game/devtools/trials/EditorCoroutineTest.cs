using System.Collections.Generic;
using System.Drawing;
using Engine;

/// <summary>Starts and stops a routine of twenty seconds.</summary>
public sealed class EditorCoroutineTest : Component
{
    private const int Cycles = 10;

    public UniversalCoroutine? coro;

    /// <summary>Starts the routine. One that was started earlier goes on as well.</summary>
    public void StartTest() => coro = UniversalCoroutine.Start(this, CoroTest());

    /// <summary>Stops the routine that was started last.</summary>
    public void StopTest()
    {
        coro?.Stop();
        coro = null;
    }

    public IEnumerator<Wait> CoroTest()
    {
        for (int i = 0; i < Cycles; i++)
        {
            float start = Time.realtimeSinceStartup;
            while (Time.realtimeSinceStartup - start < 1f)
                yield return default;
            yield return new WaitForSeconds(1f);
        }
    }

    protected override void OnDevGui()
    {
        if (DevGui.Button(new RectangleF(0f, Screen.UiSize.Y - 70f, 140f, 64f), "Start"))
            StartTest();
        if (coro != null && DevGui.Button(new RectangleF(150f, Screen.UiSize.Y - 70f, 140f, 64f), "Stop"))
            StopTest();
    }
}
