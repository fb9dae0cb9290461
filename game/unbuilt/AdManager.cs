using System;

/// <summary>Rewarded videos; there are none yet.</summary>
public sealed class AdManager
{
    private static AdManager? instance;

    /// <summary>A rewarded video was watched to its end.</summary>
    public static event Action? RewardedVideoWatched
    {
        add { }
        remove { }
    }

    public static AdManager Instance => instance ??= new AdManager();

    public void Init()
    {
    }

    /// <summary>The first scene is up: the ads' own clocks may run.</summary>
    public void MarkSceneLoaded()
    {
    }
}
