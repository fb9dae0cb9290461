namespace Quorvi.Connectivity.Internal;

/// <summary>Asks the device's own network state. A desktop does not tell a cable from a mobile network.</summary>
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
