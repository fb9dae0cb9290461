/// <summary>The friends' screen, and what opens it.</summary>
public sealed partial class GUIController
{
    public FriendsController friends = null!;

    public void ShowLeaderboards()
    {
        MenuPanel.instance.Close();
        friends.Show();
    }
}
