using System;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The game's side of the back end; without one its clock is that of the device.</summary>
public sealed class PlayfabManager : Component
{
    private static PlayfabManager? instance;

    /// <summary>How an attempt to tie a social login to the account ended; the user is the one who owns the login already.</summary>
    public delegate void LinkFacebookResult(bool success, FacebookUserData? user);

    /// <summary>Another device has saved a game of this player.</summary>
    public event PlayerPrefsDataResult? playerPrefstDifferentDevices
    {
        add { }
        remove { }
    }

    public static PlayfabManager Instance => Life.Alive(instance) ? instance! : instance = Create();

    /// <summary>The local date and time by the server's clock.</summary>
    public DateTime ServerTime => Clock.Now;

    /// <summary>The same, but standing still while the app is suspended.</summary>
    public DateTime RealServerTime => Clock.Now;

    /// <summary>The account that the player had before moving to a social login.</summary>
    public string? CustomId { get; set; }

    /// <summary>There is no back end to log in to yet.</summary>
    public void LogIn()
    {
    }

    public void LinkFacebook(LinkFacebookResult result) => result(true, null);

    private static PlayfabManager Create()
    {
        var holder = new SceneObject("PlayfabManager");
        holder.Survive();
        return holder.Add<PlayfabManager>();
    }
}
