/// <content>The window that asks for the player's age.</content>
public sealed partial class GUIController
{
    public AgeTaggingMenu ageMenu = null!;
}
