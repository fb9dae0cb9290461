/*
 * Builds the controls of the guild's summary pane by code and stores them in the fields that the
 * rest of the class fills. Build makes a scroll list and hands each row to a helper that places
 * its parts. Most labels start empty and get their text from Refresh, so Build has to run first.
 * Clicks and the end of typing are wired here to the handlers that buy time, show a video or
 * change the message.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class SummaryPaneController
{
    private const int LongestMessage = 120;

    /// <summary>
    /// The with expression makes a changed copy, so the other rows that use Surfaces.Row keep their
    /// look.
    /// </summary>
    private static readonly Surface boostFace = Surfaces.Row with
    {
        Fill = [Color.Hex(0x5D3D8A), Color.Hex(0x3B2F75)],
        Corner = Look.Px(20f),
        Line = Palette.AmberText,
    };

    protected override void Build()
    {
        Transform rows = ScrollList.Create(Transform, 10f, top: 0f).Content!;
        BuildMessage(Pictures.Surface(rows, Surfaces.Row, "Message").Sized(516f, 56f).Transform);
        BuildRank(Pictures.Surface(rows, Surfaces.Row, "Rank").Sized(516f, 92f).Transform);
        Transform bonuses = SceneObject.Ui("Bonuses", rows).Add<UiGroup>().Sized(516f, 108f).Transform;
        performanceBonusValue = AddBonus(bonuses, 0, "speedometer", Palette.AmberText, "guild_bonus_performance");
        cashBonusValue = AddBonus(bonuses, 1, "cash", null, "guild_bonus_cash");
        gangpointshBonusValue = AddBonus(bonuses, 2, "guild", null, "guild_bonus_points");
        BuildBoost(Pictures.Surface(rows, boostFace, "Boost").Sized(516f, 290f).Transform);
    }

    /// <summary>
    /// Places one of three cells and returns its value label, which the caller has to keep, because
    /// the texts are filled in later. The name needs no refresh, since it is bound to its text id
    /// here.
    /// </summary>
    private static Label AddBonus(Transform parent, int index, string icon, Color? color, string textId)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, "Bonus");
        face.Rect.AnchorMin = new System.Numerics.Vector2(index / 3f, 0f);
        face.Rect.AnchorMax = new System.Numerics.Vector2((index + 1) / 3f, 1f);
        face.Rect.SizeDelta = Look.Px(-7f, 0f);
        // Moves the outer cells outwards so that they end flush with the row. With a centred pivot
        // and thirds of width W, the cells span 0 to W-7, W+3.5 to 2W-3.5 and 2W+7 to 3W, which
        // leaves two equal gaps of 10.5.
        face.Rect.AnchoredPosition = Look.Px((index - 1) * 3.5f, 0f);
        Pictures.Icon(face.Transform, icon, color).Held(Align.Top, 0f, 12f, 32f, 32f);
        Label value = Texts.Add(face.Transform, "", Look.PanelTitle, Palette.MintText, Align.Center, "Value").Strip(46f, 30f, 6f, 6f);
        Texts.Add(face.Transform, "", Look.Second, Palette.Text2, Align.Center, "Name").Strip(77f, 20f, 6f, 6f).Localize(textId);
        return value;
    }

    private void BuildMessage(Transform row)
    {
        Pictures.Icon(row, "megaphone", Palette.AmberText).Held(Align.Left, 16f, 0f, 24f, 24f);
        messageText = Texts.Add(row, "", Look.Body, name: "Message").Typed().Filling(50f, 4f, 58f, 6f);
        messageText.Wraps = true;
        messageField = InputField.Create(row, "", LongestMessage, "MessageField").Filling(8f, 5f, 56f, 7f);
        // The field lies over the message text, so it stays hidden until EditMessage shows it.
        // SendMessage hides it again when typing ends.
        messageField.Object.Active = false;
        messageField.Ended += SendMessage;
        editButton = ActionButton.Square(row, "EditMessage", "pencil-simple").Held(Align.Right, 6f, 0f, 44f, 42f);
        editButton.Clicked += EditMessage;
    }

    private void BuildRank(Transform row)
    {
        Pictures.Icon(row, "seal", Palette.Violet).Held(Align.Left, 15f, 0f, 64f, 64f);
        // Has the same left edge and width as the seal, so the number sits centred on it.
        rankNumber = Texts.Add(row, "", Look.PanelTitle, align: Align.Center, name: "Number").Held(Align.Left, 15f, 0f, 64f, 32f);
        rankText = Texts.Add(row, "", Look.Name, name: "Rank").Strip(17f, 22f, 92f, 190f);
        nextRankText = Texts.Add(row, "", Look.Second, Palette.Text2, Align.Right, "Next").Held(Align.TopRight, 16f, 18f, 172f, 20f);
        rankBar = Bar.Create(row, BarFill.Violet).Strip(46f, 26f, 92f, 16f);
    }

    private void BuildBoost(Transform row)
    {
        IconTile.Create(row, "goal-rocket", TileColor.Amber).At(16f, 16f, 62f, 62f);
        Texts.Add(row, "", Look.Body, Palette.TextOff, name: "Title").At(92f, 17f, 220f, 20f).Localize("guild_main_summary_boost");
        activeVideoBonusText = Texts.Add(row, "", Look.WindowTitle, name: "Factor").At(92f, 36f, 290f, 40f);
        boostTimer = Chip.Create(row, "", Surfaces.AmberPill, 34f).Held(Align.TopRight, 16f, 26f, 100f, 34f);
        // The countdown runs on the chip, so the chip has to exist first. KeepTime gives it the
        // end time.
        boostCountdown = Countdown.On(boostTimer);

        // SetVideoBar goes through both arrays up to Steps, so each entry must be filled here.
        boostBars = new Bar[Steps];
        boostMarks = new Label[Steps];
        Transform bars = SceneObject.Ui("Steps", row).Add<UiGroup>().Strip(92f, 58f, 14f, 14f).Transform;
        for (int i = 0; i < Steps; i++)
        {
            SceneObject part = SceneObject.Ui("Step", bars);
            // Each step takes a third of the width: step 1 reaches from 1/3 to 2/3. The divisor is
            // written out, so a change of Steps needs a change here and in the next line.
            part.Rect.AnchorMin = new System.Numerics.Vector2(i / 3f, 0f);
            part.Rect.AnchorMax = new System.Numerics.Vector2((i + 1) / 3f, 1f);
            part.Rect.SizeDelta = Look.Px(-4f, 0f);
            boostBars[i] = Bar.Create(part.Transform, BarFill.Amber).Strip(0f, 28f);
            boostMarks[i] = Texts.Add(part.Transform, "", Look.Name, Palette.Text2, Align.Right, "Mark").Strip(32f, 24f);
        }

        boostHint = Texts.Add(row, "", Look.Body, Palette.TextOff, name: "Hint").Strip(156f, 40f, 18f, 18f).Wrapped();
        showAdBtn = AddButton(row, "GuildTimeVideo", 0, ButtonKind.Step);
        showAdBtn.Clicked += WatchVideoAd;
        buyTimeBtn = AddButton(row, "GuildTimeBuy", 1, ButtonKind.Diamonds);
        buyTimeBtn.Clicked += PayButtonAction;
    }

    /// <summary>
    /// Places a button in the left half (side 0) or the right half (side 1) at the bottom of the
    /// row. Both vertical anchors are 0, so the height comes from the size alone. Each button is 22
    /// narrower than its half and moves 5 towards the middle, which leaves 16 at the outer edges
    /// and 12 between the two.
    /// </summary>
    private static ActionButton AddButton(Transform row, string name, int side, ButtonKind kind)
    {
        ActionButton button = ActionButton.Create(row, name, "", kind, Look.Body);
        button.Rect.AnchorMin = new System.Numerics.Vector2(side / 2f, 0f);
        button.Rect.AnchorMax = new System.Numerics.Vector2((side + 1) / 2f, 0f);
        button.Rect.Pivot = new System.Numerics.Vector2(0.5f, 0f);
        button.Rect.SizeDelta = Look.Px(-22f, 62f);
        button.Rect.AnchoredPosition = Look.Px(side == 0 ? 5f : -5f, 18f);
        return button;
    }
}
