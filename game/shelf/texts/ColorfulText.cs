using Engine;

/// <summary>A text of two parts in two colours.</summary>
public sealed class ColorfulText : Component
{
    public Color mainColor = Color.Hex(0xB3BEE8);
    public Color secondColor = Color.White;
    public Label text = null!;

    public void SetText(string mainText, string colorText)
    {
        text.Color = mainColor;
        text.Text = $"{mainText} <color=#{secondColor.ToHex()}>{colorText}</color>";
    }
}
