using Engine;

/// <summary>A text that opens a web page, and then changes its colour.</summary>
public sealed class URLlink : Component
{
    public Color usedColor = Color.White;
    public Label text = null!;
    public string url = "";

    public void OpenURL()
    {
        text.Color = usedColor;
        DesktopShell.OpenLink(url);
    }
}
