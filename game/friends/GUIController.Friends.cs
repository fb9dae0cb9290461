/// <summary>The friends' screen, and what opens it.</summary>
public sealed partial class GUIController
{
    /// <summary>Null without a server.</summary>
    public FriendsController? friends;

    public void ShowLeaderboards()
    {
        MenuPanel.instance.Close();
        friends?.Show();
    }
}
