using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The guild's chat. New messages are fetched when the player opens it, presses its tab again or sends a message.</summary>
public sealed partial class GuildChatController : GuildPane
{
    private const int LongestMessage = 200;
    private const float FootHeight = 80f;

    public TextField inputText = null!;
    public ActionButton sendButton = null!;
    public ScrollView scrollBar = null!;

    private readonly List<GuildMessage> messages = [];
    private Spinner loading = null!;
    private Label nothing = null!;

    /// <summary>The guild whose messages are shown.</summary>
    private string? guild;

    public override void Refresh()
    {
    }

    /// <summary>Fetches the chat. Messages that are already shown stay, even if this fails.</summary>
    public override void AskAgain()
    {
        nothing.Object.Active = false;
        loading.Object.Active = messages.Count == 0;
        string? asked = guild;
        GuildManager.GetChatMessages(list =>
        {
            // The race may have been restarted since, or the player may have changed their guild.
            if (!Life.Alive(this) || asked != guild)
                return;
            loading.Object.Active = false;
            if (list == null)
                ShowNothing("gang_menu_open_fail");
            else if (Object.ActiveInTree)
                SetMessages(list);
        });
    }

    /// <summary>Adds the messages that aren't shown yet.</summary>
    public void SetMessages(List<ChatMessage> list)
    {
        bool isFirstLook = messages.Count == 0;
        bool isNew = false;
        bool isAnswer = false;
        foreach (ChatMessage message in list)
        {
            if (messages.Exists(row => row.IsSame(message)))
                continue;
            messages.Add(GuildMessage.Show(scrollBar.Content!, message));
            isNew = true;
            isAnswer |= !message.isOwn;
        }
        if (isAnswer && !isFirstLook)
            Sounds.Play("chat");
        ShowNothing("guild_chat_empty");
        if (isNew)
            ScrollDown();
    }

    /// <summary>Sends what was typed.</summary>
    public void EnterText()
    {
        if (NoInternetPopup.TellIfOffline())
            return;
        string typed = inputText.Text.Trim();
        if (typed.Length == 0 || sendButton.IsWaiting)
            return;
        sendButton.IsWaiting = true;
        inputText.Text = "";
        GuildManager.SendChatMessage(WordFilter.Clean(typed), list => SendChatMessageResult(list, typed));
    }

    protected override void Build()
    {
        scrollBar = ScrollList.Create(Transform, 6f, top: 0f).Filling(0f, 0f, 0f, FootHeight);
        loading = SceneObject.Ui("Loading", Transform).Add<Spinner>().Held(Align.Center, 0f, -30f, 44f, 44f);
        nothing = Texts.Add(Transform, "", Look.Body, Palette.Text2, Align.Center, "Nothing").Held(Align.Center, 0f, -30f, 380f, 60f).Wrapped();
        inputText = InputField.Create(Transform, "", LongestMessage, "GuildChatField").LowerStrip(16f, 54f, 12f, 82f);
        inputText.StaysFocused = true;
        inputText.Placeholder = LocalizationManager.GetText("tap_to_enter_text");
        inputText.Submitted += _ => EnterText();
        sendButton = ActionButton.Square(Transform, "GuildSend", "paper-plane-right", ButtonKind.Step).Held(Align.BottomRight, 12f, 17f, 62f, 53f);
        sendButton.Clicked += EnterText;
    }

    protected override void OnOpen()
    {
        string? own = GuildManager.MyGuildData?.playerGuildStatus.name;
        if (guild != own)
            ClearChat();
        guild = own;
        AskAgain();
        ScrollDown();
    }

    protected override void OnResized()
    {
        if (Object.ActiveInTree)
            ScrollDown();
    }

    /// <summary>If there are no messages, shows why: no member has written one, or the chat couldn't be fetched.</summary>
    private void ShowNothing(string textId)
    {
        nothing.Text = LocalizationManager.GetText(textId);
        nothing.Object.Active = messages.Count == 0;
    }

    private void ClearChat()
    {
        foreach (GuildMessage row in messages)
            row.Object.Destroy();
        messages.Clear();
    }

    private void SendChatMessageResult(List<ChatMessage>? list, string typed)
    {
        if (!Life.Alive(this))
            return;
        sendButton.IsWaiting = false;
        if (list != null)
            SetMessages(list);
        else if (inputText.Text.Length == 0)
            // Sending failed: put the text back into the field.
            inputText.Text = typed;
    }

    /// <summary>Scrolls to the newest message, after the rows were placed.</summary>
    private void ScrollDown() => CallLater(() => scrollBar.VerticalPosition = 0f, 0f);
}
