using System;
using Engine;
using Quorvi.Localization;

/// <summary>A chest as the player sees it: its picture, its progress, and the button that opens it.</summary>
public sealed class ChestTile : Component
{
    public const float Width = 97f;
    public const float Height = 160f;

    private Shape face = null!;
    private Rays glow = null!;
    private Image picture = null!;
    private Pulse pulse = null!;
    private Label text = null!;
    private Bar bar = null!;
    private ActionButton button = null!;

    public static ChestTile Create(Transform parent, string name, Action open)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, name).Sized(Width, Height);
        var tile = face.Object.Add<ChestTile>();
        tile.face = face;
        tile.glow = Rays.Create(face.Transform, Palette.Amber.Fade(0.75f)).Held(Align.Top, 0f, -7f, 100f, 100f);
        tile.picture = Pictures.Icon(face.Transform, "box-iron").Held(Align.Top, 0f, 5f, 76f, 76f);
        tile.pulse = tile.picture.Object.Add<Pulse>();
        tile.text = Texts.Add(face.Transform, "", Look.Caption, align: Align.Center, name: "Progress").Strip(78f, 34f, 4f, 4f).Wrapped();
        tile.bar = Bar.Create(face.Transform).Strip(90f, 14f, 10f, 10f);
        tile.button = ActionButton.Create(face.Transform, "Open" + name, "", ButtonKind.Main, Look.Body).LowerStrip(9f, 36f, 8f, 8f);
        tile.button.Label.Localize("cards_open");
        tile.button.Clicked += open;
        return tile;
    }

    /// <param name="icon">The picture of the chest; none in an empty place.</param>
    /// <param name="isReady">Whether the chest can be emptied; then it glows.</param>
    /// <param name="canOpen">Whether the button can be used.</param>
    /// <param name="progress">What is written below the chest.</param>
    /// <param name="filled">How full the bar is; null hides the bar.</param>
    public void Show(string? icon, bool isReady, bool canOpen, string progress, float? filled = null)
    {
        face.Surface = icon == null ? Surfaces.LockedRow : isReady ? Surfaces.MilestoneRow : Surfaces.Row;
        glow.Object.Active = pulse.Enabled = isReady;
        picture.Object.Active = button.Object.Active = icon != null;
        if (icon != null)
            picture.Picture = Icons.Get(icon);
        text.Text = progress;
        text.Color = isReady ? Palette.MintText : Palette.Text;
        bar.Object.Active = filled != null;
        bar.Value = filled ?? 0f;
        bar.Fill = isReady ? BarFill.Mint : BarFill.Ice;
        button.Interactable = canOpen;
    }
}
