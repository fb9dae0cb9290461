using SkiaSharp;

namespace Engine;

/// <summary>How the curtain's finished pictures get into the window. The game's thread makes it, and has no window until it takes that back.</summary>
internal interface IPane
{
    /// <summary>On the game's thread: at first, and again whenever the window's size may have changed.</summary>
    void Fit();

    /// <summary>On the curtain's thread; false if the window takes no more pictures.</summary>
    bool Show(SKPixmap picture);

    /// <summary>The last call on the curtain's thread.</summary>
    void Leave();

    /// <summary>On the game's thread, after the curtain's has left.</summary>
    void TakeBack();
}
