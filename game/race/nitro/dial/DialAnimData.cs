using Engine;

/// <summary>A mark of the dial. The objects of <paramref name="hideAim"/> are only visible while the mark's gear is in use.</summary>
public abstract record DialAnimData(Transform tr, Animator animation, HideAnim[] hideAim)
{
    /// <summary>The name of its animation.</summary>
    public const string InUse = "InUse";

    public void Show()
    {
        foreach (HideAnim aim in hideAim)
            aim.Show();
    }

    public void Hide()
    {
        foreach (HideAnim aim in hideAim)
            aim.Hide();
    }
}
