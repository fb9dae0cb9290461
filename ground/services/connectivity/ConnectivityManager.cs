/*
 * Keeps one ConnectivityManager that survives scene changes, creating, initializing and
 * registering it on first use.
 */
using Engine;
using Quorvi.Connectivity.Internal;

/// <summary>Tells whether the device counts as online now.</summary>
public sealed class ConnectivityManager : ConnectivityBase
{
    private static ConnectivityManager? instance;

    public static ConnectivityManager Instance
    {
        get
        {
            Create();
            return instance!;
        }
    }

    public static void Create()
    {
        // A destroyed instance counts as missing, so the next access builds and registers a new
        // one.
        if (Life.Alive(instance))
            return;
        instance = SceneObject.Surviving<ConnectivityManager>();
        instance.InitInternal();
        instance.Register();
    }

    public bool IsInternetConnected() => IsConnected();
}
