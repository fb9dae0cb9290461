using System.Collections.Generic;
using Engine;
using Quorvi.Ads;

/// <summary>Brings up the question for the player's birthday when the race has begun, if it is due.</summary>
public sealed class AgeQuestion : Component
{
    public AgeTaggingMenu menu = null!;

    private static bool IsDue => AgeTagManager.currentConfig is { SystemEnabled: true } && AgeTagManager.GetAgeFromPrefs() < 0;

    protected override void OnStart() => StartRoutine(AskWhenKnown());

    /// <summary>The document that says whether to ask may come after the race.</summary>
    private IEnumerator<Wait> AskWhenKnown()
    {
        while (!AgeTagManager.isConfigSet)
            yield return new WaitForSeconds(1f);
        if (IsDue)
            Doorbell.Ring(Visitor.Age, menu.Show, static () => IsDue);
    }
}
