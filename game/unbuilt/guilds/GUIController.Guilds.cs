using Engine;
using static Engine.Life;

/// <summary>Guild and friends, once there are any.</summary>
public sealed partial class GUIController
{
    public SceneObject? guildButton;
    public FriendsController? friends;

    public void OpenGuildPane()
    {
        CloseAllWindows();
        GuildManager.OpenGuildWindow(null);
    }

    public void ShowLeaderboards()
    {
        MenuPanel.instance.Close();
        friends?.Show();
    }

    /// <summary>Shows the guild button to members, and to all who have come far enough.</summary>
    public void InitGuildButton()
    {
        if (!Alive(guildButton))
            return;
        guildButton.Active = GuildManager.GuildEnable && GuildManager.MyGuildData is { } data
            && (data.IsMember
                || PlayerPrefsController.GetInt("Best_stage", 0) >= GuildManager.StageToUnlock
                || StagesDataController.LoadCurrentStageNumber() >= GuildManager.StageToUnlock);
    }
}
