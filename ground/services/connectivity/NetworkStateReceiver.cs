using System;
using Engine;

namespace Quorvi.Connectivity.Internal;

/// <summary>Where the device's messages about the network arrive.</summary>
public sealed class NetworkStateReceiver : Component
{
    public static event Action<bool>? onNetworkStateChangeEvent;

    /// <summary>"1" means online, every other text offline.</summary>
    public void NetworkStateChange(string isConnectedString) => onNetworkStateChangeEvent?.Invoke(isConnectedString == "1");
}
