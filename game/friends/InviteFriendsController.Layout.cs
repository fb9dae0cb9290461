/*
 * Builds the invitation pane from top to bottom in a scrolling list: the card with the share
 * button, the field for a friend's link, the heading with the refresh button, and the ladder of
 * prizes. The clicks lead to the methods in the other part of this class. The title, the line and
 * the tiles' states stay empty here until RefreshPrizes fills them, which ShowNewsAt and OnEnabled
 * call.
 */
using System;
using Engine;
using Quorvi.Localization;

public sealed partial class InviteFriendsController
{
    private const int InRow = 4;
    /// <summary>
    /// Has to match the height that InviteFriendRewardItem.Create gives its tile, or the tiles no
    /// longer fit their row.
    /// </summary>
    private const float TileHeight = 142f;

    public static InviteFriendsController Build(Transform parent)
    {
        // The component exists before its labels do. OnEnabled returns while titleText is null, so
        // it does no harm if it runs this early.
        var pane = parent.Object.Add<InviteFriendsController>();
        Transform rows = ScrollList.Create(parent, 10f, top: 0f).Content!;
        pane.BuildInvitation(InvitationPicture.Create(rows).Sized(516f, 220f).Transform);
        pane.BuildPasting(SceneObject.Ui("Link", rows).Add<UiGroup>().Sized(516f, 50f).Transform);
        Transform head = SceneObject.Ui("Head", rows).Add<UiGroup>().Sized(516f, 44f).Transform;
        Texts.Section(head).Filling(6f, 0f, 100f, 0f).Localize("friends_prizes");
        pane.refreshButton = ActionButton.Create(head, "FriendsRefresh", "<icon=arrows-clockwise>").Held(Align.Right, 0f, 0f, 84f, 42f);
        pane.refreshButton.Clicked += pane.RefreshInvitedPlayers;
        // The offset of 96 clears the refresh button, which is 84 wide, and leaves a gap of 12.
        pane.loadingWheel = SceneObject.Ui("Loading", head).Add<Spinner>().Held(Align.Right, 96f, 0f, 26f, 26f);
        pane.loadingWheel.Object.Active = false;
        pane.BuildLadder(rows);
        return pane;
    }

    private void BuildInvitation(Transform card)
    {
        titleText = Texts.Add(card, "", Look.PanelTitle, name: "Title").Strip(18f, 34f, 20f, 20f);
        lineText = Texts.Add(card, "", Look.Body, name: "Line").At(20f, 54f, 250f, 76f);
        lineText.Align = Align.TopLeft;
        lineText.Wraps = true;
        lineText.Bold = true;
        carPicture = Pictures.Icon(card, "car-profile", name: "Car").Held(Align.BottomRight, 30f, 14f, 190f, 120f);
        shareButton = ActionButton.Create(card, "FriendsShare", "", ButtonKind.Main).Held(Align.BottomLeft, 20f, 18f, 196f, 56f);
        shareButton.Text = "<icon=share-network> " + LocalizationManager.GetText("friends_send");
        shareButton.Clicked += ShareLinkButton;
    }

    private void BuildPasting(Transform row)
    {
        linkField = InputField.Create(row, "", 200, "FriendsLinkField").Filling(0f, 0f, 92f, 0f);
        linkField.Placeholder = LocalizationManager.GetText("friends_paste");
        // Confirming in the field and clicking the button do the same. TakeLink ignores blank text
        // and clears the field only after a good link.
        linkField.Submitted += _ => TakeLink();
        ActionButton take = ActionButton.Create(row, "FriendsTakeLink", "<icon=check-fat>", ButtonKind.Step).Held(Align.Right, 0f, 0f, 84f, 49f);
        take.Clicked += TakeLink;
    }

    /// <summary>Places four prizes in each row, and a short text between the rows.</summary>
    private void BuildLadder(Transform rows)
    {
        // With 10 prizes, first is 0, 4 and 8: two full rows and one with two tiles. Separators 1
        // and 2 stand before the second and third row. An empty list builds nothing.
        for (int first = 0; first < viralSteps.viralSteps.Count; first += InRow)
        {
            if (first > 0)
                AddSeparator(rows, first / InRow);
            Transform row = SceneObject.Ui("Steps", rows).Add<UiGroup>().Sized(516f, TileHeight).Transform;
            // The tile gets its index in the whole list and its column in the row: prize 5 goes to
            // column 1 of the second row.
            for (int i = first; i < Math.Min(first + InRow, viralSteps.viralSteps.Count); i++)
                spawnedRewardItems.Add(InviteFriendRewardItem.Create(row, viralSteps.viralSteps[i], i, i - first));
        }
    }

    private static void AddSeparator(Transform rows, int number)
    {
        Transform row = SceneObject.Ui("Separator", rows).Add<UiGroup>().Sized(516f, 22f).Transform;
        // Only the first two separators have a text of their own; later ones repeat the second, so
        // number 3 also uses friends_row_2.
        string id = $"friends_row_{Math.Min(number, 2)}";
        Label text = Texts.Add(row, "", Look.Second, Palette.Text2, Align.Center, "Word").Held(Align.Center, 0f, 0f, 170f, 22f);
        text.Localize(id);
        var line = new Surface { Fill = [Palette.Edge], Corner = Surface.Round };
        // The word takes the middle 170 of 516, which leaves 173 on each side. A line of 166 keeps
        // a gap of 7.
        Pictures.Surface(row, line, "Line").Held(Align.Left, 0f, 0f, 166f, 2f);
        Pictures.Surface(row, line, "Line").Held(Align.Right, 0f, 0f, 166f, 2f);
    }
}
