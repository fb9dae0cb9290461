/*
 * Binds one list row to an achievement kind and keeps it in step with the claimed level. Init
 * picks the icon, colour and measure once; Refresh then reads the measure and AchievmentManager to
 * set the texts, bar and button. A click claims a single step and refreshes the whole pane, so the
 * badge and totals follow.
 */
using Engine;
using Quorvi.Localization;

/// <summary>One achievement on the screen: its ten steps, the progress to the next one and the reward for it.</summary>
public sealed partial class AchievmentItem : Component
{
    /// <summary>
    /// The kind whose required amount is shown as a league title instead of a number.
    /// </summary>
    private const int Leagues = (int)AchievmentType.GrandPrix;

    public AchievmentPaneController controller = null!;
    public AchievmentBase achieType = null!;

    public int id { get; private set; }

    public void Init(AchievmentPaneController pane, int kind)
    {
        controller = pane;
        // Serves both as the AchievmentType value and as the index into the table and the saved
        // levels.
        id = kind;
        (string icon, TileColor color, AchievmentBase measure) = Kind((AchievmentType)kind);
        achieType = measure;
        row.Tile.SetIcon(icon);
        row.Tile.Color = color;
    }

    public void Click()
    {
        // UpgradeAchievment doesn't check that the step is earned, so it has to be checked here.
        if (!achieType.CanUpgrade())
            return;
        // Read the reward before upgrading: afterwards the level is one higher and GetReward
        // returns the next step's diamonds.
        PlayClaim(AchievmentManager.Instance.GetReward(id));
        AchievmentManager.Instance.UpgradeAchievment(id);
        controller.Refresh();
    }

    /// <summary>Animates the steps, and lets the diamonds fly to their counter.</summary>
    public void PlayClaim(BigNumber diamonds)
    {
        // Only effects happen here; UpgradeAchievment adds the diamonds to the player's amount.
        Motion.Swell(steps, 0.08f);
        Sounds.Play("stage_done");
        PrizeFlight.Fly(ShownPrize.Of(UnitType.Premium, diamonds), claim);
    }

    /// <summary>Measures the progress, and shows it.</summary>
    public void Refresh()
    {
        AchievmentManager awards = AchievmentManager.Instance;
        // Comes before CanUpgrade, because GetProgress also updates the saved record of kinds such
        // as cards, and CanUpgrade only reads it.
        float progress = achieType.GetProgress();
        // Keeps the last step's amount when all are claimed, whereas GetAmountReq drops to 0 then.
        BigNumber need = awards.GetAmountReqForDesc(id);
        // The amount counts completed leagues while league indexes start at 0, so a need of 3
        // shows the title of league 2.
        row.Name.Text = LocalizationManager.GetText(
            awards.GetDescription(id),
            id == Leagues ? LocalizationManager.GetText(new League((int)need.GetValue() - 1, 0, 0).TitleId) : need.GetAmountInSentence());
        steps.Earned = awards.GetLevel(id);
        bool isReady = achieType.CanUpgrade();
        // Past the last step the table yields a default entry, whose requirement is 0.
        bool isDone = awards.GetAmountReq(id) <= 0;
        row.State = isReady ? RowState.Ready : RowState.Normal;
        bar.Fill = progress >= 1f ? BarFill.Mint : BarFill.Ice;
        bar.Value = progress;
        bar.Text = isDone ? LocalizationManager.GetText("achievments_all_won") : achieType.GetProgressText();
        string pay = awards.GetReward(id).GetAmount();
        reward.Object.Active = !isReady && !isDone;
        reward.Text = "<icon=diamond> " + pay;
        // A finished row keeps its button as a label for the final state, but it can't be pressed.
        claim.Object.Active = isReady || isDone;
        claim.Interactable = isReady;
        if (isDone)
            claim.Set(Offer.Done, LocalizationManager.GetText("achievments_max"));
        else
            claim.Set(Offer.Ready, LocalizationManager.GetText("tournament_finished_button") + "\n<icon=diamond> " + pay);
    }

    /// <summary>
    /// Creates a new measure on each call, so call it once per row: the guild measure holds its
    /// maximum in the object itself. Kinds not listed get the guild entry.
    /// </summary>
    private static (string Icon, TileColor Color, AchievmentBase Measure) Kind(AchievmentType type) => type switch
    {
        AchievmentType.Performance => ("goal-power", TileColor.Amber, new PerformanceAchievment()),
        AchievmentType.CollectSoft => ("cash", TileColor.Violet, new CashAchievment()),
        AchievmentType.NormalOpponent => ("goal-race", TileColor.Coral, new NormalOpponentAchievment()),
        AchievmentType.GrandPrix => ("medal-gold", TileColor.Blue, new GrandPrixAchievment()),
        AchievmentType.Tap => ("goal-tap", TileColor.Coral, new TapAchevment()),
        AchievmentType.Skill => ("goal-skill", TileColor.Violet, new SkillAchievment()),
        AchievmentType.Nitro => ("goal-nitro", TileColor.Ice, new NitroAchievment()),
        AchievmentType.Ascend => ("ascend", TileColor.Amber, new AscendAchievment()),
        AchievmentType.Cards => ("goal-cards", TileColor.Mint, new CardAchievment()),
        AchievmentType.UniqueCard => ("goal-album", TileColor.Coral, new UniqueCardAchievment()),
        AchievmentType.Trophy => ("goal-cup", TileColor.Blue, new TrophyAchievement()),
        AchievmentType.Cars => ("goal-garage", TileColor.Mint, new CarAchievement()),
        AchievmentType.Tournament => ("goal-road", TileColor.Amber, new TournamentAchievement()),
        _ => ("guild", TileColor.Violet, new GuildPointsAchievement()),
    };
}
