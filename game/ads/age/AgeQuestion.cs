using System.Collections.Generic;
using Engine;
using Quorvi.Ads;

/// <summary>Asks for the player's birthday after the race has begun, if the game still needs it.</summary>
public sealed class AgeQuestion : Component
{
    public AgeTaggingMenu menu = null!;

    private static bool IsDue => AgeTagManager.currentConfig is { SystemEnabled: true } && AgeTagManager.GetAgeFromPrefs() < 0;

    protected override void OnStart() => StartRoutine(AskWhenKnown());

    /// <summary>Waits for the document that says whether to ask. It may arrive after the race has begun.</summary>
    private IEnumerator<Wait> AskWhenKnown()
    {
        while (!AgeTagManager.isConfigSet)
            yield return new WaitForSeconds(1f);
        if (IsDue)
            Doorbell.Ring(Visitor.Age, menu.Show, static () => IsDue);
    }
}
