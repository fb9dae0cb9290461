using Engine;
using static Engine.Life;

/// <summary>The windows of guilds, and what opens them.</summary>
public sealed partial class GUIController
{
    public SceneObject? guildButton;
    public MainGuildPopup mainGuildPopup = null!;
    public JoinGuildPopup joinGuildPopup = null!;
    public SearchGuildPopup searchGuildPopup = null!;
    public CreateGuildPopup createGuildPopup = null!;
    public LeaveGuildPopup leaveGuildPopup = null!;

    public void OpenGuildPane()
    {
        CloseAllWindows();
        GuildManager.OpenGuildWindow(null);
    }

    /// <summary>Shows the guild button to members, and to players who have reached the stage that guilds need.</summary>
    public void InitGuildButton()
    {
        if (!Alive(guildButton))
            return;
        guildButton.Active = GuildManager.GuildEnable && GuildManager.MyGuildData != null
            && (GuildManager.IsPlayerInGuild
                || PlayerPrefsController.GetInt("Best_stage", 0) >= GuildManager.StageToUnlock
                || StagesDataController.LoadCurrentStageNumber() >= GuildManager.StageToUnlock);
    }
}
