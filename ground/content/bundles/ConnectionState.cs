using System;
using System.Net.NetworkInformation;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>How the device reaches the network.</summary>
public enum NetworkReachability
{
    NotReachable,

    /// <summary>Through a mobile network, where every megabyte may cost.</summary>
    ReachableViaCarrierDataNetwork,
    ReachableViaLocalAreaNetwork,
}

/// <summary>Answers whether and how the device is online.</summary>
public sealed class ConnectionState : Component
{
    /// <summary>Connections that developers may want to fake. Nothing uses this yet.</summary>
    public enum State
    {
        NoFaking = 0,
        FakeNotAvailable = 1,
        FakeAvailable = 2,
        FakeAvailableCarrier = 3,
    }

    /// <summary>Whether the device is only connected through a mobile network. Tests set their own answer.</summary>
    public static Func<bool> AskCarrier { get; set; } = HasOnlyMobile;

    public static NetworkReachability Reachability =>
        !NetworkState.IsConnected() ? NetworkReachability.NotReachable
        : AskCarrier() ? NetworkReachability.ReachableViaCarrierDataNetwork
        : NetworkReachability.ReachableViaLocalAreaNetwork;

    public static bool IsInternetAvailable() => Reachability != NetworkReachability.NotReachable;

    public static bool IsInternetViaCarrier() => Reachability == NetworkReachability.ReachableViaCarrierDataNetwork;

    public static void EnsureCreated()
    {
        // Nothing to create: this class only has static members.
    }

    private static bool HasOnlyMobile()
    {
        bool any = false;
        foreach (NetworkInterface way in NetworkInterface.GetAllNetworkInterfaces())
        {
            if (way.OperationalStatus != OperationalStatus.Up || way.NetworkInterfaceType == NetworkInterfaceType.Loopback)
                continue;
            if (way.NetworkInterfaceType is not (NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2))
                return false;
            any = true;
        }
        return any;
    }
}
