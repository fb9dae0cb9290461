using System;
using Engine;
using Quorvi.Localization;

/// <summary>
/// Sets a text again when the language changes, where a localized label can't do that. Only the options, their popups and the race behind them
/// need it: the player sees these for a second, until the race is loaded again in the new language.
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
