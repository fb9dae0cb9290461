using System;
using Engine;

/// <summary>Gives some labels that stand side by side the size of the smallest.</summary>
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
