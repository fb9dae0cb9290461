/// <summary>The questions of which saved state and which account to keep, once there are several.</summary>
public sealed partial class GUIController
{
    public PlayerPrefsConflictPopup? playerPrefsConflictPopup;
    public FacebookConflictPopup? facebookConflictPopup;
}
