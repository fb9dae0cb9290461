using Engine;

/// <summary>Covers the menu and disables the race's buttons while the player should only tap on the road.</summary>
public sealed class MenuBlock : Graphic
{
    private const float Night = 0.5f;

    public static MenuBlock Build(Transform parent)
    {
        MenuBlock block = SceneObject.Ui(nameof(MenuBlock), parent).Add<MenuBlock>().LowerStrip(0f, TabBar.Height);
        block.CatchesTaps = true;
        block.Object.Active = false;
        return block;
    }

    protected override void OnEnabled() => GUIController.instance.DisableButtons();

    protected override void OnDisabled() => World.One<GUIController>()?.EnableButtons();

    protected override void Draw(UiCanvas canvas) =>
        canvas.Skia.DrawRect(0f, 0f, canvas.Size.X, canvas.Size.Y, canvas.TintPaint(Palette.Well.Fade(Night), colored: true));
}
