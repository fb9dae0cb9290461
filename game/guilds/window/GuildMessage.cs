/*
 * Builds one row of the guild chat from a ChatMessage and sizes it to its text. Show creates the
 * row, stores the message and calls Write, which draws either a centred notice or a bubble under a
 * head line. The row keeps its message, so OnResized can throw away what was drawn and call Write
 * again. Both ways of drawing measure the text first and derive the size of the background from
 * it.
 */
using System;
using System.Globalization;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>A row of the chat: a player's message, or a notice of the guild.</summary>
public sealed class GuildMessage : Component
{
    private const string KickedId = "guild_chat_member_kicked";
    private const string LeftId = "guild_chat_member_left";
    private const float Width = 516f;
    private const float TextWidth = 370f;
    private const float HeadHeight = 23f;
    private const float PadX = 15f;
    private const float PadY = 11f;

    private static readonly Surface others = Surfaces.Row with { Corner = Look.Px(17f) };

    private static readonly Surface own = Surfaces.Row with
    {
        Fill = [Color.Hex(0x7F48E0), Color.Hex(0x6335BE)],
        Corner = Look.Px(17f),
        Line = Color.Hex(0x9A6BF0),
        Lip = Color.Hex(0x43208F),
    };

    public ChatMessage Message { get; private set; } = null!;

    /// <summary>Puts a message at the end of the list.</summary>
    public static GuildMessage Show(Transform parent, ChatMessage message)
    {
        SceneObject o = SceneObject.Ui("Message", parent);
        var row = o.Add<GuildMessage>();
        // Has to be set before Write, which reads the message to choose and fill the layout.
        row.Message = message;
        row.Write();
        return row;
    }

    /// <summary>Whether both are the same message. The service sends older messages again, and may give a notice a new date.</summary>
    public bool IsSame(ChatMessage other) =>
        Message.sender == other.sender && Message.message == other.message && Message.senderType == other.senderType
        && (other.senderType == SenderType.Guild || Math.Abs((Message.sendDate - other.sendDate).TotalMilliseconds) < 100.0);

    /// <summary>The time of a message, or its age in days if it is older than a day.</summary>
    internal static string When(DateTime date, DateTime now)
    {
        // The cast drops the fraction: 47 hours give 1 day, while 23 hours give 0 and so the clock
        // time. A date later than now also ends up as a clock time.
        int days = (int)(now - date).TotalDays;
        return days <= 0 ? date.ToString("t", CultureInfo.CurrentCulture)
            : LocalizationManager.GetText("time_days", NumberText.Of(days));
    }

    /// <summary>Lays the message out again, because its text is enlarged in a small window.</summary>
    protected override void OnResized()
    {
        // Write only adds children, so without this the row would show its contents twice.
        Transform.DestroyChildren();
        Write();
    }

    private void Write()
    {
        if (Message.senderType == SenderType.Guild)
            ShowNotice();
        else
            ShowWords();
    }

    private void ShowNotice()
    {
        // A notice carries a text id and, after the first space, the value to insert:
        // "guild_chat_member_left Ann Lee" gives the id and "Ann Lee". Without a space the whole
        // message is the id and the value is empty.
        string id = Message.message.Split(' ')[0];
        bool isLoss = id is KickedId or LeftId;
        Label text = Texts.Add(Transform, "", Look.Second, isLoss ? Palette.CoralText : Palette.Text2, Align.Center);
        text.Markup = false;
        // First measure the text at its full size.
        text.AutoSize = false;
        text.Text = LocalizationManager.GetText(id, Message.message[id.Length..].Trim());
        Shape face = Pictures.Surface(Transform, TileSurfaces.LevelPill, "Notice");
        // The pill is created after the text, so it has to move to the front of the children to be
        // drawn behind it.
        face.Transform.SetAsFirstSibling();
        // A text 200 wide gets a pill of 234 and a label of 214. One 500 wide is capped at 516
        // with a label of 496, and relies on AutoSize, switched on below, to fit.
        float width = MathF.Min(Width, (text.TextSize.X / Look.Unit) + 34f);
        face.Held(Align.Center, 0f, 0f, width, 30f);
        text.Held(Align.Center, 0f, 0f, width - 20f, 24f);
        text.AutoSize = true;
        Rect.Size = Look.Px(Width, 34f);
    }

    private void ShowWords()
    {
        Align side = Message.isOwn ? Align.TopRight : Align.TopLeft;
        Label name = Texts.Add(Transform, "", Look.Second, Palette.Text, name: "Sender");
        name.Markup = false;
        name.Bold = true;
        name.AutoSize = false;
        name.Text = Message.isOwn ? "" : Message.sender;
        // The rank goes into the date's label, because the name's label has markup switched off
        // and can't show the icon.
        string rank = Message.senderType == SenderType.Leader ? ("<icon=crown> " + LocalizationManager.GetText("guild_members_list_leader")).In(Palette.AmberText) + "  " : "";
        Label date = Texts.Add(Transform, rank + When(Message.sendDate, ServerClock.Local), Look.Second, Palette.Text2, Message.isOwn ? Align.Right : Align.Left, "Date");
        // A name 100 wide reserves 110, so its label gets 102 and the date starts at 122. Own
        // messages reserve 0, which is why the label's width below is kept from going negative.
        float nameWidth = Message.isOwn ? 0f : MathF.Min((name.TextSize.X / Look.Unit) + 10f, 250f);
        name.Held(Align.TopLeft, 12f, 0f, MathF.Max(0f, nameWidth - 8f), HeadHeight);
        name.AutoSize = true;
        date.Held(side, 12f + nameWidth, 0f, 220f, HeadHeight);

        Shape face = Pictures.Surface(Transform, Message.isOwn ? own : others, "Bubble");
        Label words = Texts.Paragraph(face.Transform, "", Look.Body);
        words.Markup = false;
        words.Bold = true;
        words.At(PadX, PadY, TextWidth, 20f);
        words.Text = Message.message;
        // Measured after the width was set, since the line breaks, and so the height, depend on
        // it.
        Vector2 size = words.TextSize / Look.Unit;
        face.Held(side, 0f, HeadHeight, MathF.Ceiling(size.X) + (PadX * 2f) + 2f, MathF.Ceiling(size.Y) + (PadY * 2f) + 3f);
        // With a text 20 high the bubble reaches from 23 to 68 and the row is 74 high, which
        // leaves a gap of 6 before the next one.
        Rect.Size = Look.Px(Width, HeadHeight + MathF.Ceiling(size.Y) + (PadY * 2f) + 9f);
    }
}
