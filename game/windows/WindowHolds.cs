using System;

/// <summary>What changes in the race while a window is open.</summary>
[Flags]
public enum WindowHolds
{
    None = 0,

    /// <summary>The back key closes the window.</summary>
    BackKey = 1,

    /// <summary>The race behind the window is blurred.</summary>
    Blur = 2,

    /// <summary>The window covers the screen, so the race is muted.</summary>
    FullScreen = 4,

    /// <summary>The animations of rewards, nitro and buttons beside the race are stopped.</summary>
    Effects = 8,

    /// <summary>The padlocks of the bottom menu are hidden.</summary>
    Padlocks = 16,

    /// <summary>Nothing of the road can be seen, so its camera is switched off.</summary>
    Camera = 32,

    Popup = BackKey | Blur,

    Screen = BackKey | FullScreen | Effects | Padlocks,
}
