/// <summary>Friends, once there are any.</summary>
public sealed partial class GUIController
{
    public FriendsController? friends;

    public void ShowLeaderboards()
    {
        MenuPanel.instance.Close();
        friends?.Show();
    }
}
