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

    /// <summary>Shows the guild button once guilds are open to the player.</summary>
    public void InitGuildButton()
    {
        if (!Alive(guildButton))
            return;
        guildButton.Active = GuildManager.IsOpen;
    }
}
