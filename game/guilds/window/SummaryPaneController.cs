/*
 * Shows a guild's message, rank, bonuses and timed boost, and lets members extend the boost.
 * Opening the pane fills it, then a call every second redraws the boost and the buttons as the
 * time runs down. Guild time comes either from diamonds or from a rewarded video; both ways end in
 * GuildManager.BuyGuildTime and report to BuyGuildTimeResult. IsBusy keeps the two from
 * overlapping, with isWatching covering the part of the video's way that GuildManager doesn't know
 * of. GuildManager holds the guild's data, and this class reads it anew for each redraw.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>What the guild gives to its members: the bonuses of its level, and a boost during guild time.</summary>
public sealed partial class SummaryPaneController : GuildPane
{
    private const string PerformanceKey = "b1";
    private const string CashKey = "b2";

    /// <summary>
    /// Boost steps count from 1 up to this number, and 0 means that no boost is active. The bars
    /// count from 0, so bar i belongs to step i + 1.
    /// </summary>
    private const int Steps = 3;

    /// <summary>No video is shown if the guild has room for less than this many minutes of guild time.</summary>
    private const float AdTimeThatCounts = 10f;

    /// <summary>
    /// Build sets the controls below. Until then they are null, or empty arrays, although their
    /// types don't admit it.
    /// </summary>
    public Label messageText = null!;
    public TextField messageField = null!;
    public ActionButton editButton = null!;
    public Label rankNumber = null!;
    public Label rankText = null!;
    public Label nextRankText = null!;
    public Bar rankBar = null!;
    public Label performanceBonusValue = null!;
    public Label cashBonusValue = null!;
    public Label gangpointshBonusValue = null!;
    public Label activeVideoBonusText = null!;
    public Chip boostTimer = null!;
    public Bar[] boostBars = [];
    public Label[] boostMarks = [];
    public Label boostHint = null!;
    public ActionButton buyTimeBtn = null!;
    public ActionButton showAdBtn = null!;

    private readonly VideoWatch video;
    private Countdown boostCountdown = null!;

    /// <summary>The game waits for a video, or shows one.</summary>
    private bool isWatching;

    /// <summary>
    /// AfterRewardedVideo pays out the reward, while EndWatching just frees the buttons. A field
    /// initializer can't refer to methods of the instance, so the watch is made here.
    /// </summary>
    public SummaryPaneController() => video = new VideoWatch(AfterRewardedVideo) { Missed = EndWatching };

    /// <summary>Whether the game is already getting guild time, for a video or for diamonds. Meanwhile the player can't ask for more.</summary>
    private bool IsBusy => isWatching || GuildManager.IsBuyingTime || GuildManager.IsEarningTime;

    public override void Refresh()
    {
        // Without guild data the pane keeps what it showed before.
        if (GuildManager.MyGuildData?.guildData is not { } guild)
            return;
        SetMessage(guild);
        SetRankBar();
        // The third bonus, the points, is set in SetVideoBar, so it is also renewed every second.
        performanceBonusValue.Text = "+" + Percent(PlayerGearScoreController.GuildGain(GuildManager.GetBonus(PerformanceKey)));
        cashBonusValue.Text = "+" + Percent(GameManager.GuildCashGain(GuildManager.GetBonus(CashKey)));
        SetVideoBar();
        SetButtons();
    }

    /// <summary>Buys guild time for diamonds.</summary>
    public void PayButtonAction()
    {
        if (IsBusy)
            return;
        // The result is dropped, but the call stays ahead of reading GetGuildBonus, as in
        // ActiveStep and SetVideoBar. Keep this order.
        GuildManager.GetGuildMultiplier(GuildManager.MyGuildData);
        GuildBonusData row = GuildBonusContainer.Instance.GetBonus(GuildManager.GetGuildBonus);
        BigNumber premium = PlayerAmountController.Instance.PremiumAmount;
        if (premium < row.addTimeCostPremium)
        {
            // The popup gets the missing amount: with a price of 50 and 30 diamonds in hand, it is
            // 20.
            GUIController.instance.buyDiamondsPopup?.Show((float)(row.addTimeCostPremium - premium));
            return;
        }
        Events.Log("raise_morale_hard", "hard_amount", premium.GetValue(), isOneTimeEvent: false);
        if (IsFull(row.addTimeAmount))
            return;
        // The row holds minutes, but BuyGuildTime takes seconds: 30 becomes 1800. The buttons are
        // redrawn right after the call, so that a purchase under way shows as waiting.
        GuildManager.BuyGuildTime(row.addTimeAmount * 60f, fromShop: true, BuyGuildTimeResult);
        SetButtons();
    }

    /// <summary>Shows a video that adds guild time.</summary>
    public void WatchVideoAd()
    {
        if (IsBusy || !GuildManager.AdEnable)
            return;
        Events.Log("ads_in_guild_x" + ActiveStep().ToString(CultureInfo.InvariantCulture), isOneTimeEvent: false);
        if (IsFull(AdTimeThatCounts))
            return;
        // Set before the buttons are redrawn and the routine starts, so that the video button
        // shows as waiting and a second press ends at IsBusy.
        isWatching = true;
        SetButtons();
        StartRoutine(LookForVideo());
    }

    /// <summary>How full one of the boost's three bars is, from 0 to 1.</summary>
    internal static float FillOf(float minutes, int step, float length) => length <= 0f ? 0f : Math.Clamp((minutes - (step * length)) / length, 0f, 1f);

    protected override void OnOpen()
    {
        Refresh();
        PlayerAmountController.Instance.PremiumAction += SetButtons;
        // Sets the countdown at once; the repeated call alone would leave it unset for the first
        // second.
        KeepTime();
        CallEvery(1f, KeepTime);
    }

    protected override void OnClose()
    {
        PlayerAmountController.Instance.PremiumAction -= SetButtons;
        messageField.Object.Active = false;
        // Closing can stop LookForVideo between blocking the back button and freeing it, so it is
        // freed here as well.
        GUIController.instance.guildBlockBackButton = false;
        // Closing the view ends the wait for a video to load, but a video that is already shown still pays.
        isWatching = video.IsWaiting;
    }

    /// <summary>
    /// Unsubscribes here too, in case the pane is destroyed while open. Removing a handler that
    /// OnClose has already removed does nothing.
    /// </summary>
    protected override void OnDestroyed()
    {
        video.Stop();
        PlayerAmountController.Instance.PremiumAction -= SetButtons;
    }

    /// <summary>A share as a percentage with one decimal at most: 0.15 becomes 15%.</summary>
    private static string Percent(float share) => PercentText.Of(MathF.Round(share * 100f, 1), "0.#");

    /// <summary>
    /// Turns seconds into minutes, so 5400 gives 90. Missing guild data count as no time left.
    /// </summary>
    private static float MinutesLeft() => (GuildManager.MyGuildData?.guildData?.TimeLeft ?? 0f) / 60f;

    /// <summary>
    /// One above the current step, for the name of the event: without a boost it is
    /// ads_in_guild_x1, at step 2 ads_in_guild_x3.
    /// </summary>
    private static int ActiveStep()
    {
        GuildManager.GetGuildMultiplier(GuildManager.MyGuildData);
        return GuildManager.GetGuildBonus + 1;
    }

    /// <summary>
    /// Tells whether this many more minutes would pass the limit, and if so also shows the player a
    /// notice. Reaching the limit exactly still fits: with a limit of 180 and 170 left, 10 more are
    /// accepted, but with 175 left they are refused.
    /// </summary>
    private static bool IsFull(float minutes)
    {
        if (MinutesLeft() + minutes <= GuildBonusContainer.Instance.GetLimitTime())
            return false;
        GuildManager.ShowNotice("gang_bonus_limit");
        return true;
    }

    private void SetMessage(GuildData guild)
    {
        bool isLeader = guild.AmILeader();
        messageText.Text = string.IsNullOrEmpty(guild.message) ? LocalizationManager.GetText(isLeader ? "guild_message_write" : "guild_message_none") : guild.message;
        editButton.Object.Active = isLeader;
    }

    private void EditMessage()
    {
        messageField.Object.Active = true;
        // Taken from the guild's data and not from the label, which may show a placeholder instead
        // of a message.
        messageField.Text = GuildManager.MyGuildData?.guildData?.message ?? "";
        messageField.Focus();
    }

    private void SendMessage(string typed)
    {
        // Hidden before the checks, so the field closes even if nothing has changed and nothing is
        // sent.
        messageField.Object.Active = false;
        string text = WordFilter.Clean(typed.Trim());
        if (GuildManager.MyGuildData?.guildData is not { } guild || guild.message == text)
            return;
        // The new text appears before the answer arrives. If saving fails, the refresh of the main
        // pane has to bring back the stored message.
        messageText.Text = text;
        GuildManager.SetMessage(text, success =>
        {
            if (success)
                return;
            GuildManager.OpenGuildFailPopup();
            mainPane.Refresh();
        });
    }

    private void SetRankBar()
    {
        int level = GuildManager.CurrentLv;
        float span = GuildManager.GetNextLvExp();
        rankNumber.Text = NumberText.Of(level);
        rankText.Text = LocalizationManager.GetText("guild_main_summary_rank", rankNumber.Text);
        // A negative span means that there is no next rank: the bar is full and shows the text for
        // the maximum.
        if (span < 0f)
        {
            nextRankText.Text = "";
            rankBar.Set(1f);
            rankBar.Text = LocalizationManager.GetText("basicupgrades_multiplier_max");
            return;
        }
        int exp = GuildManager.CurrentLvExp;
        nextRankText.Text = LocalizationManager.GetText("guild_summary_next", new BigNumber(span - exp).GetAmount(), NumberText.Of(level + 1));
        // With 250 points of a span of 1000 the bar stands at 0.25, and the text above names the
        // missing 750. The span is a float, so this is no integer division.
        rankBar.Value = exp / span;
        // Only rank 1 shows one point less than the next rank needs.
        rankBar.Text = string.Create(CultureInfo.CurrentCulture, $"{exp:N0} / {(level == 1 ? span - 1f : span):N0}");
    }

    private void SetVideoBar()
    {
        float multiplier = GuildManager.GetGuildMultiplier(GuildManager.MyGuildData);
        int active = GuildManager.GetGuildBonus;
        // The length of one step in minutes, with any fraction cut off. The bars and the hint both
        // use this value, so they agree.
        float length = (int)GuildManager.NextTimeLvDuration;
        float minutes = MinutesLeft();
        activeVideoBonusText.Text = $"{Percent(multiplier)} <size=22>{LocalizationManager.GetText("guild_main_summary_boost_active")}</size>";
        gangpointshBonusValue.Text = "x" + NumberText.Of(GuildManager.PointsFactor, "0.##");
        boostTimer.Object.Active = minutes > 0f;
        for (int i = 0; i < Steps; i++)
        {
            // Each bar covers one length of time. With a length of 60 and 150 minutes left, the
            // bars get 1, 1 and 0.5.
            boostBars[i].Value = FillOf(minutes, i, length);
            string mark = Percent(GuildBonusContainer.Instance.GetBonus(i + 1).bonusMultiplier);
            boostMarks[i].Text = i + 1 == active ? "<icon=check-circle> " + mark : mark;
            boostMarks[i].Color = i + 1 == active ? Palette.AmberText : Palette.Text2;
        }
        // The last case names the time that must be added to reach the next step: at step 1, with
        // a length of 60 and 45 minutes left, it is 15 minutes, or 900 seconds. The top step is
        // handled before it, so active + 1 stays within the steps.
        boostHint.Text = active == 0 ? LocalizationManager.GetText("guild_boost_off")
            : active == Steps ? LocalizationManager.GetText("guild_boost_top")
            : LocalizationManager.GetText("guild_boost_next", TimeText.Of(((active * length) - minutes) * 60f), Percent(GuildBonusContainer.Instance.GetBonus(active + 1).bonusMultiplier));
    }

    /// <summary>
    /// Also runs whenever PremiumAction is raised while the pane is open, since the colour of the
    /// price depends on the player's diamonds.
    /// </summary>
    private void SetButtons()
    {
        GuildBonusData row = GuildBonusContainer.Instance.GetBonus(GuildManager.GetGuildBonus);
        BigNumber premium = PlayerAmountController.Instance.PremiumAmount;
        bool isDear = premium < row.addTimeCostPremium;
        buyTimeBtn.Text = LocalizationManager.GetText("guild_add_time", TimeText.Of(row.addTimeAmount * 60f)) + "\n<icon=diamond> " + NumberText.Of(row.addTimeCostPremium, "0.##");
        buyTimeBtn.Kind = ButtonKind.Diamonds;
        // A price that is too high is just dimmed. The button still works, because pressing it
        // then opens the popup for buying diamonds.
        buyTimeBtn.Label.Color = isDear ? Palette.TextOff : Color.White;
        // Until the next video is allowed, the button shows the wait. Rounding up turns 12.2
        // seconds into 13 and keeps the display above zero while any time is left.
        string second = GuildManager.AdEnable ? LocalizationManager.GetText("guild_free_clip") : "<icon=timer> " + TimeText.Of(MathF.Ceiling(GuildManager.adEnableTimer));
        showAdBtn.Text = "<icon=monitor-play> " + LocalizationManager.GetText("guild_add_time", TimeText.Of(GuildManager.TimeAdReward * 60f)) + "\n" + second;
        showAdBtn.Interactable = GuildManager.AdEnable;
        buyTimeBtn.IsWaiting = GuildManager.IsBuyingTime;
        showAdBtn.IsWaiting = isWatching || GuildManager.IsEarningTime;
    }

    private void BuyGuildTimeResult(float? seconds)
    {
        // The new data also tell when the next video may be watched.
        if (seconds != null)
            GuildManager.Refresh(null);
        // The race may have been restarted since, with a new window.
        if (!Life.Alive(this) || !Object.ActiveInTree)
            return;
        if (seconds != null)
        {
            Sounds.Play("guild_time");
            Motion.Swell(activeVideoBonusText, 0.12f);
        }
        // Runs after a failure too, where seconds is null, so that the buttons stop showing as
        // waiting.
        Refresh();
    }

    private IEnumerator<Wait> LookForVideo()
    {
        GUIController gui = GUIController.instance;
        gui.guildBlockBackButton = true;
        yield return VideoWatch.Arrival;
        gui.guildBlockBackButton = false;
        // No video has come in the time allowed. EndWatching clears isWatching; otherwise IsBusy
        // would keep refusing both buttons.
        if (!AdManager.Instance.IsRewardedVideoReady())
        {
            EndWatching();
            GuildManager.ShowNotice("guild_no_clip");
            yield break;
        }
        // The watch starts before the video is shown, so it is already in place when the video
        // ends.
        video.Start("<icon=timer> +" + TimeText.Of(GuildManager.TimeAdReward * 60f));
        AdManager.Instance.ShowRewardedVideo();
    }

    private void AfterRewardedVideo()
    {
        AdRewardController.Instance.AddReward(AdRewardController.Instance.currentReward, 1);
        VideoBlueprints.Count();
        isWatching = false;
        // From here GuildManager.IsEarningTime takes over from isWatching as the sign of a request
        // under way. The result goes through the same callback as a purchase with diamonds.
        GuildManager.BuyGuildTime(GuildManager.TimeAdReward * 60f, fromShop: false, BuyGuildTimeResult);
    }

    private void EndWatching()
    {
        isWatching = false;
        SetButtons();
    }

    /// <summary>Called every second while the view is shown, because the guild time runs down.</summary>
    private void KeepTime()
    {
        // The end is the moment of arrival plus the guild time in seconds. It is set anew each
        // second, so added time shows up without a separate call.
        if (GuildManager.MyGuildData?.guildData is { } guild)
            boostCountdown.Until(guild.arrived.AddSeconds(guild.guildTime));
        SetVideoBar();
        SetButtons();
    }
}
