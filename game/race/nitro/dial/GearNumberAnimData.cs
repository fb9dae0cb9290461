using Engine;

/// <summary>The number of a gear on the dial.</summary>
public sealed record GearNumberAnimData(Transform tr, Animator animation, params HideAnim[] hideAim) : DialAnimData(tr, animation, hideAim);
