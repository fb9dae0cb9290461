using Engine;

/// <summary>The border between two gears on the dial.</summary>
public sealed record DividerAnimData(Transform tr, Animator animation, params HideAnim[] hideAim) : DialAnimData(tr, animation, hideAim);
