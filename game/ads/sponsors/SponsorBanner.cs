/*
 * Shows one sponsor at a time in a strip that Load builds anew. Whether it is visible is kept
 * apart from the strip, so SetVisible also works before the first Load. The events go through
 * SponsorNetwork.Tell, so listeners run on another thread.
 */
using System;
using Engine;
using Quorvi.Localization;

namespace Quorvi.Sponsors;

/// <summary>The edge of the screen at which a banner is shown.</summary>
public enum BannerPosition
{
    Top = 0,
    Bottom = 1,
}

/// <summary>A strip with a sponsor's name at the edge of the screen.</summary>
public sealed class SponsorBanner(int width, int height, BannerPosition position)
{
    private const int Order = 40;

    private SceneObject? strip;
    private bool isVisible = true;

    public event Action? Loaded;

    public event Action<string?>? FailedToLoad;

    /// <summary>The player has closed the banner.</summary>
    public event Action? Closed;

    public void Load(SponsorRequest request)
    {
        // Without a sponsor the old strip stays as it is.
        if (SponsorBrands.Instance.Next(request) is not { } brand)
        {
            SponsorNetwork.Tell(() => FailedToLoad?.Invoke("No sponsor"));
            return;
        }
        strip?.Destroy();
        strip = Build(brand);
        // A banner that was hidden or closed stays hidden when a new sponsor is loaded, until
        // SetVisible(true).
        strip.Active = isVisible;
        SponsorNetwork.Tell(() => Loaded?.Invoke());
    }

    public void SetVisible(bool visible)
    {
        isVisible = visible;
        strip?.Active = visible;
    }

    private SceneObject Build(SponsorBrand brand)
    {
        SceneObject root = SceneObject.Ui(nameof(SponsorBanner)).Filling();
        root.Survive();
        root.Add<UiRoot>().SortOrder = Order;
        Shape ground = Pictures.Panel(root.Transform, new Surface { Fill = brand.Ground })
            .Held(position == BannerPosition.Top ? Align.Top : Align.Bottom, 0f, 0f, width, height);
        Pictures.Icon(ground.Transform, brand.Icon).Held(Align.Left, 4f, 0f, height - 8f, height - 8f);
        // The text leaves room for the icon, which ends at height - 4, and for the button, which
        // takes 36 on the right.
        Texts.Add(ground.Transform, LocalizationManager.GetText(brand.NameId).Replace('\n', ' '), Look.Name, brand.Name).Filling(height, 0f, 40f, 0f);
        ActionButton.Square(ground.Transform, "CloseBanner", "x").Held(Align.Right, 4f, 0f, 32f, 32f).Clicked += () =>
        {
            // Closing only hides the strip. SetVisible(false) alone doesn't raise Closed.
            SetVisible(false);
            SponsorNetwork.Tell(() => Closed?.Invoke());
        };
        return root;
    }
}
