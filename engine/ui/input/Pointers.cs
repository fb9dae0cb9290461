using System.Numerics;

namespace Engine;

/// <summary>Brings presses, drags and clicks to UI elements. The host tells what fingers and mouse do; elements hear it in the next frame.</summary>
public static class Pointers
{
    /// <summary>A finger or mouse button went down, in pixels from the lower left of the game's rectangle.</summary>
    public static void Down(int id, Vector2 pixels, bool mouse = false)
    {
    }

    public static void Move(int id, Vector2 pixels, bool mouse = false)
    {
    }

    public static void Up(int id, Vector2 pixels, bool mouse = false)
    {
    }

    public static void Wheel(Vector2 pixels, Vector2 turns)
    {
    }

    /// <summary>Whether the UI took this press, so that it is no tap for the race.</summary>
    public static bool IsOverUi(int id) => false;

    /// <summary>Whether anything at this place, in pixels, would take a tap.</summary>
    public static bool IsUiAt(Vector2 pixels) => false;
}
