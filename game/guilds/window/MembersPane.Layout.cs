/*
 * Creates the fixed parts of the members view: title, sort button, scrolling list and the buttons
 * at the foot. GuildPane.Make runs Build once, before the view is first opened; Refresh later
 * fills in the rows and most texts.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class MembersPane
{
    /// <summary>
    /// Head and foot bound the list. The foot's buttons reach up to 16 + 54 = 70, which leaves 12
    /// below the list.
    /// </summary>
    private const float HeadHeight = 58f;
    private const float FootHeight = 82f;

    /// <summary>The width that the texts leave free for the sort button.</summary>
    private const float SortWidth = 180f;

    protected override void Build()
    {
        titleText = Texts.Section(Transform).Strip(0f, 26f, 18f, SortWidth);
        lineText = Texts.Add(Transform, "", Look.Body, Palette.Text2, name: "Line");
        sortButton = ActionButton.Create(Transform, "GuildSort", "", size: Look.Body).Held(Align.TopRight, 12f, 0f, 158f, 46f);
        sortButton.Clicked += SortButton;
        scrollView = ScrollList.Create(Transform, 8f).Filling(0f, HeadHeight, 0f, FootHeight);
        membersParent = scrollView.Content!;
        leftButton = AddFootButton("GuildRequests", ButtonKind.Step, Align.BottomLeft, 252f);
        leftButton.Clicked += LeftButton;
        requestsBadge = Badge.Create(leftButton.Transform, 0);
        rightButton = AddFootButton("GuildManage", ButtonKind.Neutral, Align.BottomRight, 252f);
        rightButton.Clicked += RightButton;
        // Shares the foot with the two buttons above. They don't collide, because Refresh shows
        // either the leader's pair or this one.
        leaveButton = AddFootButton("GuildLeave", ButtonKind.Danger, Align.Bottom, 252f);
        leaveButton.Text = "<icon=sign-out> " + LocalizationManager.GetText("guild_leave");
        leaveButton.Clicked += LeaveButton;
    }

    /// <summary>
    /// A button at the bottom centre needs no sideways offset; those in the corners stand 12 from
    /// the edge.
    /// </summary>
    private ActionButton AddFootButton(string name, ButtonKind kind, Align where, float width) =>
        ActionButton.Create(Transform, name, "", kind).Held(where, where == Align.Bottom ? 0f : 12f, 16f, width, 54f);
}
