using System;
using Engine;

/// <summary>Gives several labels side by side the same font size: that of the smallest one.</summary>
public sealed class FitTextsSize : Component
{
    public Label[] texts = [];

    private float fontSize = 100f;

    protected override void OnStart()
    {
        foreach (Label text in texts)
            fontSize = Math.Min(fontSize, text.ShownSize);
        foreach (Label text in texts)
        {
            text.AutoSize = false;
            text.FontSize = fontSize;
        }
    }
}
