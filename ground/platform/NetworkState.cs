using System;
using System.Net.NetworkInformation;
using Engine;
using Quorvi.Connectivity.Internal;

/// <summary>The system's network state: whether the device is online now, and messages when that changes.</summary>
public static class NetworkState
{
    private static bool registered;

    /// <summary>Asks the system. Tests set their own answer. With the service inside the game, the player always counts as online.</summary>
    public static Func<bool> Ask { get; set; } = static () => BackendAddress.Server == null || NetworkInterface.GetIsNetworkAvailable();

    public static bool IsConnected()
    {
        try
        {
            return Ask();
        }
        catch (NetworkInformationException e)
        {
            Log.Warn("[NetworkState] The network state can't be read: " + e.Message);
            return false;
        }
    }

    /// <summary>Begins to report changes.</summary>
    public static void Register()
    {
        if (registered)
            return;
        registered = true;
        NetworkChange.NetworkAvailabilityChanged += OnChanged;
    }

    public static void Deregister()
    {
        registered = false;
        NetworkChange.NetworkAvailabilityChanged -= OnChanged;
    }

    /// <summary>The system calls this on a thread of its own.</summary>
    private static void OnChanged(object? sender, NetworkAvailabilityEventArgs e)
    {
        Loop.Post(static () => World.One<NetworkStateReceiver>()?.NetworkStateChange(IsConnected() ? "1" : "0"));
    }
}
