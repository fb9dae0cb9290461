namespace Quorvi.Connectivity.Internal;

/// <summary>What the connectivity service asks of a platform.</summary>
public interface IConnectivity
{
    void Init();

    bool IsConnected();

    bool IsConnectedWifi();

    bool IsConnectedMobile();

    bool IsConnectedFast();

    void Deregister();

    void Register();
}
