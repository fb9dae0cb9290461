/*
 * Shows one bundle as a row with its id, its cache state, a progress bar and a percentage. Build
 * makes the widgets but leaves bundleInfo unset, so whoever creates a row must assign it before
 * OnStart reads it. From then on each step copies the bundle's current numbers into the widgets.
 */
using System;
using System.Globalization;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>A row of the debug list: one bundle and how far it is loaded.</summary>
public sealed class DebugBundleItem : Component
{
    private static readonly Color busy = new(0.7f, 1f, 0.7f);

    public AssetBundleInfo bundleInfo = null!;
    public Label nameDisplay = null!;
    public Label downloadedDisplay = null!;
    public Label progressDisplay = null!;
    public Bar progressSlider = null!;
    public Image downloadingStatus = null!;

    /// <summary>Whether the bundle was in the cache when this row appeared.</summary>
    public bool isCached;
    public bool isLocal;

    public static DebugBundleItem Build(Transform? parent)
    {
        Shape face = Pictures.Surface(parent!, Surfaces.Row, "BundleItem").Sized(396f, 48f);
        var item = face.Object.Add<DebugBundleItem>();
        item.downloadingStatus = Pictures.Icon(face.Transform, "package").Held(Align.Left, 10f, 0f, 28f, 28f);
        item.nameDisplay = Texts.Add(face.Transform, "", Look.Body).At(46f, 6f, 150f, 20f);
        item.nameDisplay.Markup = false;
        item.downloadedDisplay = Texts.Add(face.Transform, "", Look.Caption, Palette.Text2).At(46f, 25f, 150f, 16f);
        item.progressSlider = Bar.Create(face.Transform, BarFill.Ice).Held(Align.Right, 52f, 0f, 132f, 12f);
        item.progressDisplay = Texts.Add(face.Transform, "", Look.Body, align: Align.Right).Held(Align.Right, 12f, 0f, 34f, 20f);
        return item;
    }

    /// <summary>
    /// Takes both flags once. A bundle that reaches the cache later therefore goes on showing its
    /// kilobytes in this row.
    /// </summary>
    protected override void OnStart()
    {
        Object.Name = "BundleItem|" + bundleInfo.id;
        isCached = AssetBundleManager.IsCached(bundleInfo.id);
        isLocal = bundleInfo.isLocal;
    }

    protected override void OnStep() => Refresh();

    private void Refresh()
    {
        float progress = bundleInfo.DownloadProgress;
        nameDisplay.Text = bundleInfo.id;
        // Local wins over cached, and the kilobytes appear only when neither holds.
        downloadedDisplay.Text = isLocal ? "LOCAL " : isCached ? "CACHED" : Whole(bundleInfo.KBDownloaded) + "KB";
        progressSlider.Value = progress;
        // Progress is a fraction, so 0.424 becomes 42.4 and shows as 43.
        progressDisplay.Text = Whole(progress * 100f);
        downloadingStatus.Color = bundleInfo.isBeingDownloaded ? busy : Color.White;
    }

    /// <summary>
    /// Rounds up, so an amount that has only just begun, such as 0.2, shows as 1 and not as 0. The
    /// invariant culture keeps the digits the same in every language setting.
    /// </summary>
    private static string Whole(float number) => MathF.Ceiling(number).ToString(CultureInfo.InvariantCulture);
}
