using System;

/// <summary>What an open window takes from the race.</summary>
[Flags]
public enum WindowHolds
{
    None = 0,

    /// <summary>The back key closes it.</summary>
    BackKey = 1,

    /// <summary>The race behind it is blurred.</summary>
    Blur = 2,

    /// <summary>It covers the screen: the race is muted.</summary>
    FullScreen = 4,

    /// <summary>Rewards, nitro and button effects of the race display stand still.</summary>
    Effects = 8,

    /// <summary>The padlocks of the bottom menu, which lie above all windows, are out of the way.</summary>
    Padlocks = 16,

    /// <summary>Nothing of the road can be seen: its camera rests.</summary>
    Camera = 32,

    Popup = BackKey | Blur,

    Screen = BackKey | FullScreen | Effects | Padlocks,
}
