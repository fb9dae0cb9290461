/*
 * Fills the guild fields of GUIController in two steps of an iterator; GuildManager later opens
 * and refreshes the windows through them.
 */
using System.Collections;

/// <summary>Builds the guild's window, and the windows for finding, joining, founding and leaving a guild.</summary>
internal static class GuildsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        GUIController gui = parts.Gui;
        gui.guildButton = parts.Sides.Add(Side.Right, "side-guild", "hud_guild", gui.OpenGuildPane).Object;
        // Starts hidden; GuildManager.Take calls InitGuildButton after it stores guild data.
        gui.guildButton.Active = false;
        gui.mainGuildPopup = MainGuildPopup.Build(parts.Windows);
        // Until the caller resumes the iterator, the popups below aren't assigned, and
        // GuildManager.OpenWindow needs joinGuildPopup.
        yield return null;
        gui.searchGuildPopup = SearchGuildPopup.Build(parts.Windows);
        gui.joinGuildPopup = JoinGuildPopup.Build(parts.Popups);
        gui.createGuildPopup = CreateGuildPopup.Build(parts.Popups);
        gui.leaveGuildPopup = LeaveGuildPopup.Build(parts.Popups);
        gui.Object.Add<KickOutChecker>();
        GuildBoostMark.Create(gui.cashBarController.guildMoney);
    }
}
