using System;
using Engine;
using Quorvi.Localization;

/// <summary>Words inside a tab, a switch or a field, which no localized label can show by itself: said again when the language changes.</summary>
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
