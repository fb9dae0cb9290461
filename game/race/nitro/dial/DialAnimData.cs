using Engine;

/// <summary>A mark of the dial. While its gear is in use, its animation plays and the objects of <paramref name="hideAim"/> are visible.</summary>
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
