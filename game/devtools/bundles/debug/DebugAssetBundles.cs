/*
 * Draws a column of test buttons on every pass of the developers' GUI and turns each press into a
 * call to AssetBundleManager or a started routine. ListManifest fetches the manifest bundle if it
 * is not loaded, reads its text and fills the bundles list. OnDevGui then shows that list in a box
 * below the buttons.
 */
using System;
using System.Collections.Generic;
using System.Drawing;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>A bundle that the manifest lists, with the hash of its content.</summary>
public readonly record struct BundleManifestPair(string bundle, UInt128 hash, string hashString);

/// <summary>A column of buttons that try the bundle manager out.</summary>
public sealed class DebugAssetBundles : Component
{
    private const string TestBundle = "altfonts";
    private const float ButtonWidth = 160f;
    private const float ButtonHeight = 62f;
    private const float Step = 70f;

    /// <summary>The button "DL Manifest" fills this list.</summary>
    public List<BundleManifestPair> bundles = [];

    protected override void OnDevGui()
    {
        // Starts afresh on each pass, and Button moves it down by 70. After six buttons it stands
        // at 438, where the box begins.
        float y = 18f;
        if (Button("DL Manifest", ref y))
            StartRoutine(ListManifest());
        if (Button("Clear", ref y))
            AssetBundleManager.ClearCache();
        if (Button("Test dl", ref y))
            AssetBundleManager.LoadAssetBundle(TestBundle);
        if (Button("Cancel dl", ref y))
            AssetBundleManager.CancelDownload(TestBundle);
        if (Button("Save builtin\nconfig", ref y))
            AssetBundleManager.SaveBuiltinConfig();
        if (Button("Wait\nTest", ref y))
            StartRoutine(Wait5Test());
        // Each name takes 24 units and the border 20, so three bundles make a box 92 high. The
        // hash text must have at least eight characters, or the slice throws.
        if (bundles.Count > 0)
            DevGui.Box(new RectangleF(16f, y, 340f, 20f + (24f * bundles.Count)), string.Join('\n', bundles.ConvertAll(static b => $"{b.hashString[..8]}  {b.bundle}")));
    }

    private static bool Button(string text, ref float y)
    {
        var place = new RectangleF(16f, y, ButtonWidth, ButtonHeight);
        // Moves on whether or not the button was pressed, so the layout stays the same during a
        // press.
        y += Step;
        return DevGui.Button(place, text);
    }

    private static IEnumerator<Wait> Wait5()
    {
        yield return new WaitForSeconds(5f);
    }

    private IEnumerator<Wait> Wait5Test()
    {
        yield return StartRoutine(Wait5());
    }

    private IEnumerator<Wait> ListManifest()
    {
        if (AssetBundleManager.GetAssetBundle(BundleManifest.Bundle, ignoreDependencies: true) == null)
            yield return AssetBundleManager.LoadAssetBundle(BundleManifest.Bundle);
        // Looks again after the wait, because the load may have brought nothing. Without the text,
        // the routine ends and leaves the list as it was.
        if (AssetBundleManager.GetAssetBundle(BundleManifest.Bundle, ignoreDependencies: true)?.Text(BundleManifest.Asset) is not { } text)
            yield break;
        BundleManifest manifest = BundleManifest.Read(text);
        foreach (string name in manifest.Names)
            bundles.Add(new BundleManifestPair(name, manifest.HashOf(name), BundleManifest.TextOf(manifest.HashOf(name))));
    }
}
