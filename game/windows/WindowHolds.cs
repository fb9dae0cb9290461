using System;

/// <summary>What changes in the race while a window is open.</summary>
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

    /// <summary>The animations of rewards, nitro and buttons beside the race are stopped.</summary>
    Effects = 8,

    /// <summary>The padlocks of the bottom menu are hidden, because they are drawn above all windows.</summary>
    Padlocks = 16,

    /// <summary>Nothing of the road can be seen, so its camera is switched off.</summary>
    Camera = 32,

    Popup = BackKey | Blur,

    Screen = BackKey | FullScreen | Effects | Padlocks,
}
