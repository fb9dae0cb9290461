/*
 * Checks how the connectivity manager learns about the network. It passes questions on to
 * NetworkState.Ask, and messages reach it through a receiver object in the world, which raises an
 * event for listeners. Pausing the game detaches the platform's implementation and resuming
 * attaches it again.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Connectivity.Internal;
using Xunit;

namespace Game.Tests;

public sealed class ConnectivityTests : GameTest
{
    [Fact]
    public void TheDeviceIsAskedEveryTimeAndItsMessagesArePassedOn()
    {
        int asked = 0;
        // The answer alternates, false and then true, so a remembered first answer would fail the
        // second assertion.
        NetworkState.Ask = () => ++asked % 2 == 0;
        Assert.Same(ConnectivityManager.Instance, ConnectivityManager.Instance);
        Assert.False(ConnectivityManager.Instance.IsInternetConnected());
        Assert.True(ConnectivityManager.Instance.IsInternetConnected());
        Assert.Single(World.All<NetworkStateReceiver>());

        var told = new List<bool>();
        ConnectivityBase.onNetworkStateChangeEvent += told.Add;
        // Just "1" means connected. Even "true" and the empty message are told as false.
        foreach (string message in new[] { "1", "0", "true", "" })
            World.One<NetworkStateReceiver>()!.NetworkStateChange(message);
        Assert.Equal([true, false, false, false], told);
    }

    [Fact]
    public void ChangesAreReportedOnlyWhileTheGameIsNotPaused()
    {
        var platform = new Recorder();
        ConnectivityManager.Instance.connectivity = platform;
        Loop.SetPaused(true);
        Loop.SetPaused(false);
        // There is no "init " in the result, so replacing the implementation must not initialise
        // the new one.
        Assert.Equal("off on ", platform.Calls);
    }

    private sealed class Recorder : IConnectivity
    {
        public string Calls { get; private set; } = "";

        public void Init() => Calls += "init ";

        public bool IsConnected() => true;

        public bool IsConnectedWifi() => true;

        public bool IsConnectedMobile() => true;

        public bool IsConnectedFast() => true;

        public void Deregister() => Calls += "off ";

        public void Register() => Calls += "on ";
    }
}
