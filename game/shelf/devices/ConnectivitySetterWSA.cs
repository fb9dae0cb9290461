namespace Quorvi.Connectivity.Internal;

/// <summary>For a device whose connection never counts as fast.</summary>
public sealed class ConnectivitySetterWSA : IConnectivity
{
    public void Init()
    {
    }

    public bool IsConnected() => NetworkState.IsConnected();

    public bool IsConnectedWifi() => NetworkState.IsConnected();

    public bool IsConnectedMobile() => NetworkState.IsConnected();

    public bool IsConnectedFast() => false;

    public void Deregister()
    {
    }

    public void Register()
    {
    }
}

/// <summary>Like <see cref="ConnectivitySetterWSA"/>, but every connection counts as fast.</summary>
public static class ConnectivityWSA
{
    public static bool IsConnected() => NetworkState.IsConnected();

    public static bool IsConnectedWifi() => NetworkState.IsConnected();

    public static bool IsConnectedMobile() => NetworkState.IsConnected();

    public static bool IsConnectedFast() => NetworkState.IsConnected();
}
