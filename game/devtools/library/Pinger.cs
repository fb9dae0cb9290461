using System;
using System.Collections.Generic;
using Engine;
using Quorvi.ProjectPluginParameters;

namespace Quorvi.Utils.DevTools;

/// <summary>What the last probe has found.</summary>
public enum EPingReturnType
{
    NotStarted = 0,
    NotConnected = 1,
    Connected = 2,
}

/// <summary>Asks for a web page every five seconds, to know whether the web can be reached.</summary>
public sealed class Pinger : Component
{
    private const string Address = "debug_ping_address";
    private const float Pause = 5f;

    private static EPingReturnType isConnected;

    private Routine? worker;

    /// <summary>Raised after every probe.</summary>
    public static event Action<EPingReturnType>? onPing;

    public static Pinger Instance => World.One<Pinger>() ?? new SceneObject("Pinger(generated)").Add<Pinger>();

    /// <summary>The result of the last probe. Probes begin when this is first read.</summary>
    public static EPingReturnType IsConnected
    {
        get
        {
            Pinger pinger = Instance;
            pinger.worker ??= pinger.StartRoutine(pinger.PingMe());
            return isConnected;
        }
    }

    private IEnumerator<Wait> PingMe()
    {
        while (true)
        {
            WebRequest request = new WebRequest(ParameterManager.Instance.Get(Address)).Send();
            yield return request;
            isConnected = request.Succeeded ? EPingReturnType.Connected : EPingReturnType.NotConnected;
            onPing?.Invoke(isConnected);
            yield return new WaitForSeconds(Pause);
        }
    }
}
