using Engine;

/// <summary>A text that changes its colour when it opens a web page.</summary>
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
