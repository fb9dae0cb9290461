// Nothing in the game calls this yet.
public static partial class TutorialController
{
    /// <summary>Closes the newest window.</summary>
    public static void CloseUI() => GUIController.instance.NewestWindow?.Get<IClose>()?.Close();
}
