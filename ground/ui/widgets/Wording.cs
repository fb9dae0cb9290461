using System;
using Engine;
using Quorvi.Localization;

/// <summary>
/// Sets the texts of a tab, a switch or a field anew when the language changes. Use it where a localized label can't do that by itself.
/// </summary>
public sealed class Wording : Component, IFontLabel
{
    private Action say = null!;

    public static void Of(Component owner, Action say)
    {
        owner.Object.Add<Wording>().say = say;
        say();
    }

    public void Refresh() => say();

    public Transform GetTransform() => Transform;
}
