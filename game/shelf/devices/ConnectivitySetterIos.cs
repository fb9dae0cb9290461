namespace Quorvi.Connectivity.Internal;

/// <summary>For a device that only tells whether it is online, and only when asked.</summary>
public sealed class ConnectivitySetterIos : IConnectivity
{
    public void Init()
    {
    }

    public bool IsConnected() => ConnectivityIos.IsConnected();

    public bool IsConnectedWifi() => ConnectivityIos.IsConnectedWifi();

    public bool IsConnectedMobile() => ConnectivityIos.IsConnectedMobile();

    public bool IsConnectedFast() => ConnectivityIos.IsConnectedFast();

    public void Deregister()
    {
    }

    public void Register()
    {
    }
}

/// <summary>The answers of a device that only tells whether it is online.</summary>
public static class ConnectivityIos
{
    public static bool IsConnected() => NetworkState.IsConnected();

    public static bool IsConnectedWifi() => NetworkState.IsConnected();

    public static bool IsConnectedMobile() => NetworkState.IsConnected();

    public static bool IsConnectedFast() => NetworkState.IsConnected();
}
