/*
 * Sets the bar's width to a fraction of the width it had at first use, and applies it again on
 * each step.
 */
using System.Numerics;
using Engine;

namespace Quorvi.AssetBundles.Example;

/// <summary>A bar whose width is the progress.</summary>
public sealed class ProgressBar : Component
{
    public RectTransform bar = null!;

    private bool initialized;
    private float maxSize;
    private float currentProgress = 1f;

    public void Init()
    {
        // Measures only once, since SetProgress changes the width and a shrunken bar would then
        // count as full.
        if (initialized)
            return;
        initialized = true;
        maxSize = bar.Size.X;
    }

    public void SetProgress(float progress)
    {
        Init();
        currentProgress = progress;
        bar.SizeDelta = new Vector2(maxSize * progress, bar.SizeDelta.Y);
    }

    protected override void OnStart() => Init();

    protected override void OnStep() => SetProgress(currentProgress);
}
