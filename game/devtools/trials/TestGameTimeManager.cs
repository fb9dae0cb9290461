using System.Globalization;
using Engine;

/// <summary>Compares the back end's clock with a clock on the web.</summary>
public sealed class TestGameTimeManager : Component
{
    public double testGetSecondsFromLastRun;

    /// <summary>Shows the hours between both clocks, once the web has answered.</summary>
    public Label? ServerTime;

    private double? shown;

    public static TestGameTimeManager? instance => World.One<TestGameTimeManager>();

    public void GetServerTime() => GameTimeController.Instance.ChceckTimeWithServer();

    protected override void OnStart()
    {
        testGetSecondsFromLastRun = GameTimeController.Instance.GetTotalSecondsFromLastRunByLocalTime();
        GetServerTime();
    }

    protected override void OnStep()
    {
        if (GameTimeController.Instance.HoursApart is not { } hours || hours == shown)
            return;
        shown = hours;
        ServerTime?.Text = hours.ToString(CultureInfo.InvariantCulture);
    }
}
