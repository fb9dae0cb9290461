/// <content>The windows of the ads.</content>
public sealed partial class GUIController
{
    public AgeTaggingMenu ageMenu = null!;
}
