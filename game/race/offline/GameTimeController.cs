using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.ProjectPluginParameters;

/// <summary>For developers: compares the server's clock with a clock on the web. Nothing in the game calls the methods that save a time.</summary>
public sealed class GameTimeController : Component
{
    private const string LocalKey = "LastRunDateTimeFromLocal";
    private const string RemoteKey = "LastRunDateTimeFromRemote";

    /// <summary>The name of the parameter with a web address that returns a date.</summary>
    private const string SERVER_URI = "time_server";

    private static GameTimeController? instance;

    public static GameTimeController Instance
    {
        get => Life.Alive(instance) ? instance : instance = SceneObject.With<GameTimeController>();
        set => instance = value;
    }

    /// <summary>The hours between the server's clock and that of the web address; null until they are compared.</summary>
    public double? HoursApart { get; private set; }

    private static DateTime Now => ServerClock.Local;

    public void SetLastRunDateTimeFromLocal(DateTime time) => PlayerPrefsController.SetLong(LocalKey, time.Ticks);

    public void SetLastRunDateTimeFromRemote(DateTime time) => PlayerPrefsController.SetLong(RemoteKey, time.Ticks);

    /// <summary>The saved time; the present time if none is saved.</summary>
    public DateTime GetLastRunDateTimeFromLocal() => new(PlayerPrefsController.GetLong(LocalKey, Now.Ticks));

    public DateTime LoadLastRunDateTimeFromRemote() => new(PlayerPrefsController.GetLong(RemoteKey, 0));

    public double GetTotalSecondsFromLastRunByLocalTime() => (Now - GetLastRunDateTimeFromLocal()).TotalSeconds;

    public double GetTotalSecondsFromLastRunByRemoteTime()
    {
        DateTime last = LoadLastRunDateTimeFromRemote();
        return last.Ticks == 0 ? 0.0 : (Now - last).TotalSeconds;
    }

    public void ChceckTimeWithServer() => StartRoutine(GetTime(TestCallBack));

    public IEnumerator<Wait> GetTime(Action<DateTime>? callback)
    {
        string address = ParameterManager.Instance.Get(SERVER_URI);
        if (address.Length == 0)
            yield break;
        var request = new WebRequest(address).Send();
        yield return request;
        if (request.Succeeded && DateTime.TryParse(request.Text, CultureInfo.InvariantCulture, out DateTime time))
            callback?.Invoke(time);
    }

    public void TestCallBack(DateTime dateTime) => HoursApart = Math.Abs((dateTime - Now).TotalHours);
}
