using Engine;

/// <summary>Shows the name of a small picture while the mouse is over it, or for a moment after a touch.</summary>
public sealed class NameTag : Component, IPointerEnter, IPointerExit, IPointerDown
{
    private const float ReadingSeconds = 2f;

    private string title = "";
    private Tooltip? tip;

    /// <summary>Sets the name of a picture, or of a line that contains a picture. It replaces an earlier name.</summary>
    public static void On(Component picture, string name) => (picture.Object.Get<NameTag>() ?? picture.Object.Add<NameTag>()).title = name;

    public void OnPointerEnter(PointerEvent e) => Show();

    public void OnPointerExit(PointerEvent e) => Hide();

    public void OnPointerDown(PointerEvent e)
    {
        Show();
        CallLater(Hide, ReadingSeconds);
    }

    protected override void OnDisabled() => Hide();

    private void Show()
    {
        if (Life.Alive(tip) || title.Length == 0)
            return;
        Transform top = Transform;
        while (top.Parent is { } above)
            top = above;
        tip = Tooltip.Over(Rect, top, title);
    }

    private void Hide()
    {
        if (Life.Alive(tip))
            tip.Object.Destroy();
        tip = null;
    }
}
