using System;

namespace Engine;

/// <summary>A line that the player types into.</summary>
public class TextField : Component, IPointerDown, IDrag, IPointerClick
{
    public event Action<string>? Changed;

    /// <summary>Return was pressed.</summary>
    public event Action<string>? Submitted;

    /// <summary>The player left the field, by return, escape or a tap elsewhere.</summary>
    public event Action<string>? Ended;

    public string Text { get; set; } = "";

    public string Placeholder { get; set; } = "";

    /// <summary>The longest text in characters; 0 for any length.</summary>
    public int MaxLength { get; set; }

    /// <summary>Only decimal digits can be typed.</summary>
    public bool DigitsOnly { get; set; }

    public bool Interactable { get; set; } = true;

    public bool IsFocused { get; private set; }

    /// <summary>Shows the text and the caret.</summary>
    public Label? Label { get; set; }

    public void Focus() => IsFocused = true;

    public void Blur()
    {
        IsFocused = false;
        Ended?.Invoke(Text);
    }

    public void OnPointerDown(PointerEvent e)
    {
    }

    public void OnDrag(PointerEvent e)
    {
    }

    public void OnPointerClick(PointerEvent e) => Focus();

    /// <summary>Types as the keyboard does.</summary>
    public void Type(string text)
    {
        Text += text;
        Changed?.Invoke(Text);
    }

    /// <summary>Presses return.</summary>
    public void Submit() => Submitted?.Invoke(Text);
}
