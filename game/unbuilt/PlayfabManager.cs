using System;
using Engine;

/// <summary>The game's side of the back end; without one its clock is that of the device.</summary>
public sealed class PlayfabManager : Component
{
    private static PlayfabManager? instance;

    public static PlayfabManager Instance => Life.Alive(instance) ? instance! : instance = Create();

    /// <summary>The local date and time by the server's clock.</summary>
    public DateTime ServerTime => Clock.Now;

    /// <summary>The same, but standing still while the app is suspended.</summary>
    public DateTime RealServerTime => Clock.Now;

    /// <summary>There is no back end to log in to yet.</summary>
    public void LogIn()
    {
    }

    private static PlayfabManager Create()
    {
        var holder = new SceneObject("PlayfabManager");
        holder.Survive();
        return holder.Add<PlayfabManager>();
    }
}
