using System.Collections.Generic;
using Engine;

/// <summary>Tells the player after the start if they were removed from their guild, or if a guild has taken them in.</summary>
public sealed class KickOutChecker : Component
{
    private const float FirstLook = 20f;

    protected override void OnStart() => StartRoutine(Check());

    private static IEnumerator<Wait> Check()
    {
        yield return new WaitForSeconds(FirstLook);
        while (GuildManager.MyGuildData == null)
            yield return new WaitForSeconds(1f);
        // Ask once more, so that the player isn't told by mistake. Without an answer, the next start tells them.
        if (GuildManager.HasLostGuild)
            GuildManager.Refresh(Tell);
        GuildManager.AnnounceGuild();
    }

    private static void Tell(bool isAnswered)
    {
        if (isAnswered && GuildManager.HasLostGuild)
            Doorbell.Ring(Visitor.LostGuild, static () => GuildManager.TellKickedOut(), static () => GuildManager.HasLostGuild);
    }
}
