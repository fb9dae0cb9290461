using Engine;
using Quorvi.Localization;

/// <summary>Greets a player who has just got a name.</summary>
public sealed class GreetingPopup : Popup
{
    private TMProLocalizedLabel acceptText = null!;

    public static GreetingPopup Build(Transform parent)
    {
        var popup = Make<GreetingPopup>(parent, "nickname_greeting", 400f, 230f);
        Label message = popup.AddMessage("");
        message.FontSize = Look.Section;
        popup.acceptText = message.Localize("");
        popup.AddButton("NicknameEnd", "popup_ok", popup.Close);
        return popup;
    }

    public void Show(string name)
    {
        acceptText.Refresh("tutorial_part1_3", Label.Plain(name));
        Open();
    }

    /// <summary>
    /// The Return key closes the popup, too. The press that accepted the name doesn't, because this method first runs one frame later.
    /// </summary>
    protected override void OnStep()
    {
        if (Input.Pressed(Key.Enter) && GUIController.instance.NewestWindow == Object)
            Close();
    }
}
