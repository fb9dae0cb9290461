/*
 * Passes questions about the connection to a replaceable IConnectivity, and repeats the receiver's
 * changes through its own static event. InitInternal comes first; Register is a separate call,
 * after which pausing and destruction handle registration.
 */
using System;
using Engine;

namespace Quorvi.Connectivity.Internal;

/// <summary>Answers whether the device is online and passes changes on.</summary>
public abstract class ConnectivityBase : Component
{
    private static bool initialized;

    /// <summary>True: online.</summary>
    public static event Action<bool>? onNetworkStateChangeEvent;

    public IConnectivity connectivity { get; set; } = new ConnectivitySetterAndroid();

    public void InitInternal()
    {
        if (World.One<NetworkStateReceiver>() == null)
            SceneObject.Surviving<NetworkStateReceiver>();
        // Each call subscribes once more, so a second call on the same component would report
        // every change twice.
        NetworkStateReceiver.onNetworkStateChangeEvent += OnNetworkStateChangeEvent;
        connectivity.Init();
        initialized = true;
    }

    public bool IsConnected() => connectivity.IsConnected();

    public bool IsConnectedWifi() => connectivity.IsConnectedWifi();

    public bool IsConnectedMobile() => connectivity.IsConnectedMobile();

    public bool IsConnectedFast() => connectivity.IsConnectedFast();

    public void Register() => connectivity.Register();

    public void Deregister() => connectivity.Deregister();

    /// <summary>Changes during a pause are not reported. After the pause, call <see cref="IsConnected"/>.</summary>
    protected override void OnPaused(bool paused)
    {
        // A pause before InitInternal must not touch a connectivity that hasn't had its Init.
        if (!initialized)
            return;
        if (paused)
            Deregister();
        else
            Register();
    }

    protected override void OnDestroyed()
    {
        // The receiver's event is static: without this it would keep the destroyed component in
        // memory and go on calling it.
        NetworkStateReceiver.onNetworkStateChangeEvent -= OnNetworkStateChangeEvent;
        if (initialized)
            Deregister();
    }

    private void OnNetworkStateChangeEvent(bool isConnected) => onNetworkStateChangeEvent?.Invoke(isConnected);
}
