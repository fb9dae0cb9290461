/*
 * Shows how far the player is in the bonus of an event and lets them claim the rewards of all
 * finished steps at once. Create builds the panel with an empty description and button, and
 * Refresh fills them from the popup's Config and Progress. ClaimButton claims through the progress
 * and then refreshes the whole popup, not just this panel.
 */
using Engine;
using Quorvi.Localization;

/// <summary>The bonus after an event's last prize: each full bar of points earns a reward, up to a limit.</summary>
public sealed class LiveOpsBonusReward : Component
{
    public const float Height = 116f;

    private LiveOpsPopup popup = null!;
    private Label description = null!;
    private Bar progressBar = null!;
    private ActionButton claimButton = null!;

    public static LiveOpsBonusReward Create(Transform parent, LiveOpsPopup popup)
    {
        Shape face = Pictures.Panel(parent, Surfaces.Glass with { Corner = Look.Px(18f) }, "Bonus").LowerStrip(14f, Height, 12f, 12f);
        var bonus = face.Object.Add<LiveOpsBonusReward>();
        bonus.popup = popup;
        Texts.Add(face.Transform, "", Look.Name).At(16f, 14f, 350f, 24f).Localize("event_bonus_title");
        bonus.description = Texts.Add(face.Transform, "", Look.Second, Palette.Text2, name: "Description").At(16f, 38f, 358f, 22f);
        bonus.progressBar = Bar.Create(face.Transform, BarFill.Mint).LowerStrip(18f, 20f, 15f, 15f);
        bonus.claimButton = ActionButton.Create(face.Transform, "ClaimBonus", "", ButtonKind.Step).Held(Align.TopRight, 14f, 13f, 118f, 46f);
        bonus.claimButton.Clicked += bonus.ClaimButton;
        return bonus;
    }

    public void Refresh()
    {
        LiveOpsConfig config = popup.Config;
        LiveOpsProgress progress = popup.Progress;
        string? reward = config.bonusStepRewardTypeTranslation;
        // Without a translation id of its own, the reward takes the name of its prize type. The 0
        // in Prize(0) doesn't matter, since only the name or icon is used.
        description.Text = LocalizationManager.GetText(
            "event_bonus_text",
            NumberText.Of(config.bonusStepReward), string.IsNullOrEmpty(reward) ? Prize(0).Name : LocalizationManager.GetText(reward),
            NumberText.Of(config.bonusStepPoints), LocalizationManager.GetText(popup.Looks.currencyTranslationId),
            NumberText.Of(config.bonusMaxReward));
        // With steps of 500 points, 1250 bonus points leave 250: the bar is half full and reads
        // "250 / 500". LiveOpsConfig.Read rejects steps below 1, so this doesn't divide by zero.
        int within = progress.BonusPoints % config.bonusStepPoints;
        // A finished step leaves a remainder of 0, which would draw an empty bar. So a full bonus
        // is checked separately.
        progressBar.Value = progress.IsBonusFull ? 1f : (float)within / config.bonusStepPoints;
        progressBar.Text = progress.IsBonusFull ? LocalizationManager.GetText("event_bonus_full") : within + " / " + config.bonusStepPoints;
        // Counts rewards, not steps: two unclaimed steps of 3 rewards each make 6.
        int waiting = progress.BonusStepsToClaim * config.bonusStepReward;
        claimButton.Interactable = waiting > 0;
        string icon = "<icon=" + Prize(0).Icon + "> ";
        // Waiting rewards come before the check for a full bonus, or the last ones could not be
        // offered. The locked button names the total points for the next step: with the last prize
        // at 10000, steps of 500 and BonusSteps at 2, that is 10000 + 3 * 500 = 11500.
        if (waiting > 0)
            claimButton.Set(Offer.Ready, icon + waiting);
        else if (progress.IsBonusFull)
            claimButton.Set(Offer.Done, LocalizationManager.GetText("challenge_claimed"));
        else
            claimButton.Set(Offer.Locked, NumberText.Of(config.prizes[^1].points + ((progress.BonusSteps + 1) * config.bonusStepPoints), "N0"));
    }

    public void ClaimButton()
    {
        // Taken before ClaimBonus, because the flight below needs the amount that was waiting
        // before the claim.
        int waiting = popup.Progress.BonusStepsToClaim * popup.Config.bonusStepReward;
        if (waiting == 0)
            return;
        Events.Log("liveops_prize_bonus", "bonus_prize_quantity", popup.Progress.BonusSteps, isOneTimeEvent: false);
        popup.Progress.ClaimBonus();
        Sounds.Play("claim");
        PrizeFlight.Fly(Prize(waiting), claimButton);
        popup.Refresh();
    }

    /// <summary>
    /// The type can be forced here because LiveOpsConfig.Read returns null for an event whose bonus
    /// type is unknown.
    /// </summary>
    private ShownPrize Prize(int amount) => LiveOpsRewardsSO.ToPrize(popup.Config.bonusStepTypeEnum!.Value, amount, popup.Config.bonusStepRewardSubId);
}
