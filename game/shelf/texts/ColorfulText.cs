using Engine;

/// <summary>A text of two parts in two colours.</summary>
public sealed class ColorfulText : Component
{
    public Color mainColor = Palette.Text2;
    public Color secondColor = Color.White;
    public Label text = null!;

    public void SetText(string mainText, string colorText)
    {
        text.Color = mainColor;
        text.Text = mainText + " " + colorText.In(secondColor);
    }
}
