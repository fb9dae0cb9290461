/*
 * Lays out one quest's row and shows its state and animations. Build creates the parts once, with
 * the pay and reroll button in the same area on the right as the claim button. ShowState then
 * fills them from the quest's progress and switches between the two sets when the quest is done.
 * The animations change only the opacity and the sideways shift, so they don't disturb what
 * ShowState has written.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class DailyChallenge
{
    private const float RowHeight = 92f;
    private const float ShowSeconds = 0.3f;

    /// <summary>The tile's colour for each <see cref="ChallengeCategory"/>.</summary>
    private static readonly TileColor[] colors =
    [
        TileColor.Ice, TileColor.Violet, TileColor.Coral, TileColor.Amber, TileColor.Blue, TileColor.Coral,
        TileColor.Amber, TileColor.Violet, TileColor.Ice, TileColor.Mint, TileColor.Blue,
    ];

    private ListRow row = null!;
    private UiGroup group = null!;
    private Bar bar = null!;
    private SceneObject pay = null!;
    private Image payIcon = null!;
    private Label payAmount = null!;
    private ActionButton rerollButton = null!;
    private ActionButton claimButton = null!;

    public static DailyChallenge Build(Transform? list)
    {
        ListRow row = ListRow.Create(list!, "star", TileColor.Blue, "", "", RowHeight);
        var quest = row.Object.Add<DailyChallenge>();
        quest.row = row;
        quest.group = row.Object.Add<UiGroup>();
        row.Name.At(82f, 17f, 305f, 24f);
        row.Name.AutoSize = true;
        quest.bar = Bar.Create(row.Transform, BarFill.Ice).At(82f, 46f, 308f, 22f);
        quest.pay = SceneObject.Ui("Pay", row.Transform);
        quest.pay.Rect.Fill();
        quest.payIcon = Pictures.Icon(quest.pay.Transform, "diamond").Held(Align.Right, 84f, 12f, 28f, 28f);
        quest.payAmount = Texts.Add(quest.pay.Transform, "", Look.Body, align: Align.Center, name: "Amount").Held(Align.Right, 65f, -15f, 64f, 20f);
        quest.rerollButton = ActionButton.Square(row.Transform, "Reroll", "arrows-clockwise").Held(Align.Right, 13f, 0f, 44f, 44f);
        quest.rerollButton.Clicked += quest.RerollChallenge;
        quest.claimButton = ActionButton.Create(row.Transform, "Claim", "", ButtonKind.Step).Held(Align.Right, 13f, 0f, 100f, 56f);
        quest.claimButton.Clicked += quest.ClaimReward;
        LiveOpsIcon.Create(row.Transform, LiveOpsTaskType.daily).Held(Align.TopRight, 12f, -9f, 62f, 22f);
        CashWatch.On(quest, quest.ShowState);
        return quest;
    }

    /// <summary>Dims the row after its reward was paid.</summary>
    internal Tween AnimateClaim() => Tween.Run(this, 0.45, t => group.Opacity = 1f - (0.6f * t), Ease.InQuad);

    protected override void OnEnabled()
    {
        // ShowState needs the parts that Build assigns after adding this component, and there is
        // nothing to show before a quest is set.
        if (challenge != null)
            ShowState();
    }

    protected override void OnDisabled()
    {
        // A retired row is destroyed once it is disabled; other rows are kept and drawn again in
        // OnEnabled.
        if (isRetired)
            Object.Destroy();
    }

    private void AnimateShow() => Tween.Run(this, ShowSeconds, Pose, Ease.OutCubic);

    /// <summary>
    /// Plays Pose backwards from 1 to 0, then AnimateShow brings the row back in.
    /// </summary>
    private void AnimateReroll() => Tween.Run(this, 0.2, t => Pose(1f - t), Ease.InQuad, done: AnimateShow);

    /// <summary>Shows the row on its way in: invisible at 0, in its place at 1.</summary>
    private void Pose(float shown)
    {
        // At 0.25 the row has a quarter of its opacity and is shifted by 45. Reaching 1 also
        // undoes the dimming to 0.4 that AnimateClaim leaves.
        group.Opacity = shown;
        Rect.Shift = Look.Px((1f - shown) * 60f, 0f);
    }

    private void ShowState()
    {
        // The id of a removed quest may already belong to a new one, whose state must not be shown here.
        if (isRetired)
            return;
        bool isDone = IsCompleted();
        row.State = isDone ? RowState.Ready : RowState.Normal;
        row.Tile.SetIcon(SpriteHolder.instance.challengeIcons[(int)challengeCategory]);
        // The category's number is the index here and in challengeIcons, so a new category needs
        // an entry in both, in the enum's order.
        row.Tile.Color = colors[(int)challengeCategory];
        row.Name.Text = Describe();
        bar.Fill = isDone ? BarFill.Mint : BarFill.Ice;
        // A finished quest gets a full bar without the division; otherwise 3 of 12 gives 0.25.
        bar.Value = isDone ? 1f : (float)(progress / progressMax);
        // A stage quest shows its bar without numbers until it is done.
        bar.Text = isDone ? LocalizationManager.GetText(IsClaimedReward() ? "challenge_claimed" : "challenge_collect_reward")
            : challengeType == ChallengeType.beat_stage ? ""
            : progress.GetAmount() + " / " + progressMax.GetAmount();
        pay.Active = rerollButton.Object.Active = !isDone;
        claimButton.Object.Active = isDone;
        // Without a table row there is no prize to read, so the pay, the claim text and
        // Interactable keep their earlier values.
        if (challenge == null)
            return;
        ShownPrize prize = challenge.reward.ToPrize();
        payIcon.Picture = Icons.Get(prize.Icon);
        payAmount.Text = prize.Amount;
        NameTag.On(payIcon, prize.Name);
        claimButton.Text = LocalizationManager.GetText("tournament_finished_button") + $"\n<icon={prize.Icon}> {prize.Amount}";
        // A claimed quest still counts as done, so its button stays visible but can't be pressed
        // again.
        claimButton.Interactable = !IsClaimedReward();
    }
}
