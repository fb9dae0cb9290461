/// <summary>The windows about accounts and their saved games.</summary>
public sealed partial class GUIController
{
    public PlayerPrefsConflictPopup? playerPrefsConflictPopup;
    public WrongSessionTicketPopup? wrongSessionTicketPopup;
    public FacebookConflictPopup? facebookConflictPopup;
    public SignInPopup? signInPopup;
}
