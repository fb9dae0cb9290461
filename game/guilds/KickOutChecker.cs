using System.Collections.Generic;
using Engine;

/// <summary>Tells a player at the start that the guild has gone on without him.</summary>
public sealed class KickOutChecker : Component
{
    private const float FirstLook = 20f;

    protected override void OnStart() => StartRoutine(Check());

    private static IEnumerator<Wait> Check()
    {
        yield return new WaitForSeconds(FirstLook);
        while (GuildManager.MyGuildData == null || !Doorbell.IsFree)
            yield return new WaitForSeconds(1f);
        GuildManager.TellKickedOut();
    }
}
