/*
 * Draws one prize of the ladder and lets the player claim it. LiveOpsPopup.SpawnSteps creates the
 * steps, and Climb calls Refresh on each with the points that the bar shows at that moment.
 * Refresh picks one of three looks: still ahead, ready to claim, or claimed. A click on the button
 * goes through ClaimReward to LiveOpsProgress, which saves and pays, and then back to the popup,
 * which refreshes all steps.
 */
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>A step of the event's ladder: the points it needs, on the pole, and its prize on a card beside it.</summary>
public sealed class LiveOpsStep : Component
{
    /// <summary>In the units of the design, see <see cref="Look.Px(float)"/>.</summary>
    public const float CardHeight = 86f;

    private const float CardWidth = 204f;

    private static readonly Surface card = Surfaces.Glass with { Corner = Look.Px(16f) };
    /// <summary>
    /// Has to stay below card: static fields are set in the order of the text, and this one copies
    /// card.
    /// </summary>
    private static readonly Surface readyCard = card with { Line = Palette.Mint, LineWidth = Look.Px(2f) };
    private static readonly Surface ahead = Surfaces.Pill;
    private static readonly Surface reached = Surfaces.Button(ButtonKind.Step) with { Corner = Surface.Round };

    private LiveOpsPopup popup = null!;
    private LiveOpsPrize prize = null!;
    private Shape rewardPanel = null!;
    private Shape pill = null!;
    private Label stepAmountNeeded = null!;
    private Label rewardAmount = null!;
    private Label state = null!;
    private ActionButton claimButton = null!;

    /// <param name="ladder">The parent, as high as the pole.</param>
    /// <param name="height">The position on the ladder, from 0 to 1.</param>
    public static LiveOpsStep Create(Transform ladder, LiveOpsPopup popup, LiveOpsPrize prize, float height)
    {
        SceneObject o = SceneObject.Ui("Step" + (prize.id + 1).ToString(CultureInfo.InvariantCulture), ladder);
        // Centred on its height, so the step at height 1 reaches half a card, 43 units, above the
        // ladder.
        o.Rect.Place(new(0.5f, height), new(0.5f), default, Look.Px(516f, CardHeight));
        var step = o.Add<LiveOpsStep>();
        (step.popup, step.prize) = (popup, prize);
        // The first prize has id 0 and stands on the right. PlaceBalloon counts from 1 and puts
        // the balloon left of odd steps, so both must change together.
        bool isRight = prize.id % 2 == 0;
        Pictures.Surface(o.Transform, new Surface { Fill = [Palette.Edge] }, "Arm").Held(Align.Center, isRight ? 42f : -42f, 0f, 30f, 4f);
        step.rewardPanel = Pictures.Surface(o.Transform, card, "Card").Held(isRight ? Align.Right : Align.Left, 0f, 0f, CardWidth, CardHeight);
        // The type must be known here, since a null would throw. An event with an unknown type is
        // ignored before it gets this far.
        ShownPrize shown = LiveOpsRewardsSO.ToPrize(prize.prizeTypeEnum!.Value, prize.prizeAmount, prize.prizeSubId);
        Transform inside = step.rewardPanel.Transform;
        NameTag.On(Pictures.Icon(inside, shown.Icon).Held(Align.Left, 14f, 0f, 42f, 42f), shown.Name);
        // A prize without an amount shows its name instead.
        step.rewardAmount = Texts.Add(inside, shown.Amount.Length > 0 ? shown.Amount : shown.Name, Look.Section, name: "Prize").At(66f, 0f, 130f, 28f);
        step.rewardAmount.AutoSize = true;
        step.state = Texts.Add(inside, "", Look.Second, Palette.Text2, name: "State").At(66f, 46f, 132f, 20f);
        step.claimButton = ActionButton.Create(inside, "Claim" + (prize.id + 1).ToString(CultureInfo.InvariantCulture), "", ButtonKind.Step).At(64f, 37f, 128f, 39f);
        step.claimButton.Clicked += step.ClaimReward;
        step.pill = Pictures.Surface(o.Transform, ahead, "Points").Held(Align.Center, 0f, 0f, 62f, 32f);
        step.stepAmountNeeded = Texts.Add(step.pill.Transform, NumberText.Of(prize.points, "N0"), Look.Body, align: Align.Center).Filling();
        return step;
    }

    /// <param name="shownPoints">The points that the bar shows now. While the bar climbs, the player has more.</param>
    public void Refresh(int shownPoints)
    {
        LiveOpsProgress progress = popup.Progress;
        bool isReached = shownPoints >= prize.points;
        // Uses both numbers: a player with 500 points can claim a prize for 300, but its button
        // appears only when the bar has climbed to 300.
        bool isReady = isReached && progress.CanClaim(prize);
        rewardPanel.Surface = isReady ? readyCard : card;
        pill.Surface = isReached ? reached : ahead;
        stepAmountNeeded.Color = isReached ? Palette.OnMint : Palette.Text;
        claimButton.Object.Active = isReady;
        claimButton.Text = LocalizationManager.GetText("tournament_finished_button");
        // Before and after the event no points can be earned, so the text "... to go" is hidden.
        state.Object.Active = !isReady && (isReached || LiveOpsConfigController.IsActive());
        // Three layouts in a card 86 high, with a text 28 high: 7 from the top leaves room for the
        // button at 37, 17 for the state line at 46, and 29 is the middle, (86 - 28) / 2. It reads
        // the state's visibility, so that must be set first.
        rewardAmount.Rect.AnchoredPosition = Look.Px(66f, isReady ? -7f : state.Object.Active ? -17f : -29f);
        state.Color = isReached ? Palette.MintText : Palette.Text2;
        // A step that is reached but not claimed shows the button and hides this text, so
        // "claimed" is only seen when it is true.
        state.Text = isReached
            ? "<icon=check-circle> " + LocalizationManager.GetText("challenge_claimed")
            : "<icon=lock-simple> " + LocalizationManager.GetText("event_to_go", NumberText.Of(prize.points - shownPoints, "N0"));
    }

    public void ClaimReward()
    {
        // A second click after the claim stops here, before it is logged or plays a sound.
        if (!popup.Progress.CanClaim(prize))
            return;
        Events.Log("liveops_prize" + (prize.id + 1).ToString(CultureInfo.InvariantCulture), isOneTimeEvent: false);
        popup.Progress.Claim(prize);
        Sounds.Play("claim");
        // The flight gets the button while it is still active; the refresh below hides it. That
        // refresh also stops a climbing bar and jumps to the player's real points.
        PrizeFlight.Fly(LiveOpsRewardsSO.ToPrize(prize.prizeTypeEnum!.Value, prize.prizeAmount, prize.prizeSubId), claimButton);
        popup.Refresh();
    }
}
