/*
 * Shows one announcement that slides and fades in, stays and leaves again. Call Build, then
 * SetIcon, then Play. The tweens of Play only write the progress to shown and move the plate;
 * OnStep turns shown into opacity, so an open screen can hide the plate without stopping its
 * timing.
 */
using Engine;
using Quorvi.Localization;

/// <summary>An announcement such as "+5 blueprints", with the picture of the car.</summary>
public sealed class BlueprintAnimationController : Component
{
    private const double ComeSeconds = 0.3;
    private const double StaySeconds = 1.5;
    private const float Width = 264f;
    private const float Height = 78f;

    private static readonly Surface plate = Surfaces.Glass with { Corner = Surface.Round, Line = Palette.Ice };

    private UiGroup group = null!;
    private Image icon = null!;
    private Label amountText = null!;
    private bool isTutorial;
    private bool isPlaying;
    /// <summary>
    /// Progress of the appearance: 0 is hidden, 1 is fully there.
    /// </summary>
    private float shown;

    public static BlueprintAnimationController Build(Transform parent)
    {
        Shape face = Pictures.Surface(parent, plate, nameof(BlueprintAnimationController)).Held(Align.Top, 0f, 206f, Width, Height);
        var news = face.Object.Add<BlueprintAnimationController>();
        news.group = face.Object.Add<UiGroup>();
        news.group.BlocksInput = false;
        news.group.Opacity = 0f;
        news.icon = Pictures.Icon(face.Transform, "blueprint", name: "Car").Held(Align.Left, 14f, 0f, 92f, 66f);
        news.amountText = Texts.Add(face.Transform, "", Look.Name, name: "Amount").Filling(114f, 4f, 18f, 4f).Wrapped();
        return news;
    }

    /// <summary>Sets the picture and the text. In a tutorial, the announcement stays visible over open screens.</summary>
    public void SetIcon(Picture sprite, bool tutorial, int amount)
    {
        icon.Picture = sprite;
        isTutorial = tutorial;
        // A single blueprint has its own text, which takes no number.
        amountText.Text = amount == 1
            ? LocalizationManager.GetText("blueprint_description")
            : LocalizationManager.GetText("tutorial_part_9_9", NumberText.Of(amount));
    }

    /// <summary>Replaces the text with another one.</summary>
    public void RefreshExplicit(string text) => amountText.Text = text;

    public void Play(bool destroy)
    {
        isPlaying = true;
        Sounds.Play("blueprint");
        Transform.SetAsLastSibling();
        Tween.Run(this, ComeSeconds, t => Show(t), Ease.OutBack);
        // The delay counts from the call of Play: leaving starts after 0.3 + 1.5 = 1.8 seconds and
        // ends at 2.1. BlueprintAnimationContainer starts the next announcement after 1.5 seconds,
        // so two can overlap; Play puts the newer one last among its siblings.
        Tween.Run(
            this, ComeSeconds, t => Show(1f - t), Ease.InQuad, delay: ComeSeconds + StaySeconds,
            done: () =>
            {
                isPlaying = false;
                if (destroy)
                    Object.Destroy();
            });
    }

    /// <summary>Hides it while a full screen is open, except in a tutorial.</summary>
    protected override void OnStep() =>
        group.Opacity = isTutorial || !isPlaying || WindowCounts.FullScreen == 0 ? shown : 0f;

    private void Show(float share)
    {
        // The shift shrinks as the share grows: 36 units at 0, 18 at 0.5 and none at 1.
        shown = share;
        Rect.Shift = Look.Px(0f, (1f - shown) * 36f);
    }
}
