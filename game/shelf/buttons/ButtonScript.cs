using System;
using System.Numerics;
using Engine;

/// <summary>Calls a method when a touch begins in one part of the screen, whatever is drawn there.</summary>
public sealed class ButtonScript : Component
{
    public Action? method;

    /// <summary>Lower left corner and size as shares of the screen.</summary>
    public Vector2 corner;
    public Vector2 size = Vector2.One;

    protected override void OnStep()
    {
        var screen = new Vector2(Screen.Width, Screen.Height);
        for (int i = 0; i < Input.TouchCount; i++)
        {
            Touch touch = Input.GetTouch(i);
            Vector2 place = (touch.Position / screen) - corner;
            if (touch.Phase == TouchPhase.Began && place.X >= 0f && place.Y >= 0f && place.X <= size.X && place.Y <= size.Y)
                method?.Invoke();
        }
    }
}
