namespace Quorvi.Connectivity.Internal;

/// <summary>Asks for the device's network state. On a desktop, cable, Wi-Fi and mobile network are not distinguished.</summary>
public sealed class ConnectivitySetterAndroid : IConnectivity
{
    public void Init()
    {
    }

    public bool IsConnected() => NetworkState.IsConnected();

    public bool IsConnectedWifi() => NetworkState.IsConnected();

    public bool IsConnectedMobile() => NetworkState.IsConnected();

    public bool IsConnectedFast() => NetworkState.IsConnected();

    public void Deregister() => NetworkState.Deregister();

    public void Register() => NetworkState.Register();
}
