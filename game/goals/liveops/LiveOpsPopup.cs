using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The window of an event: a ladder of prizes which its points climb.</summary>
public sealed partial class LiveOpsPopup : Pane
{
    private const double FillSeconds = 2.0;

    private readonly List<LiveOpsStep> steps = [];
    private LiveOpsController controller = null!;
    private Tween? fill;
    private int stepsLit;

    internal LiveOpsConfig Config => LiveOpsConfigController.Instance.config!;

    internal LiveOpsProgress Progress => LiveOpsConfigController.Instance.Progress!;

    internal LiveOpsConfigData Looks => LiveOpsController.currentConfigData!;

    /// <summary>Height of so many points on a ladder whose steps are equally far apart; it stays at its foot until the first.</summary>
    public static float GetProgressPercent(IReadOnlyList<LiveOpsPrize> prizes, int points)
    {
        if (points >= prizes[^1].points)
            return 1f;
        int next = 0;
        while (prizes[next].points <= points)
            next++;
        if (next == 0)
            return 0f;
        int from = prizes[next - 1].points;
        return (next + ((float)(points - from) / (prizes[next].points - from))) / prizes.Count;
    }

    public void Show()
    {
        controller.SetLiveOpsState();
        if (LiveOpsController.currentConfigData == null || !Open())
            return;
        if (steps.Count == 0)
            SpawnSteps();
        StartTimers();
        bonusReward.Refresh();
        int points = Progress.Points;
        fill?.Stop();
        fill = Tween.Run(this, FillSeconds, t => Climb((int)(points * t)), Ease.InOutSine);
    }

    /// <summary>Shows what was claimed just now.</summary>
    internal void Refresh()
    {
        fill?.Stop();
        Climb(Progress.Points);
        bonusReward.Refresh();
        controller.UpdateButtonState();
    }

    private void StartTimers()
    {
        DateTime now = PlayfabManager.Instance.ServerTime;
        TimeSpan left = (LiveOpsConfigController.IsActive() ? Config.liveOpsEndDate : Config.liveOpsStartDate) - PlayfabManager.Instance.RealServerTime;
        if (left > TimeSpan.Zero)
            countdown.Until(now + left, StartTimers);
        else
            timeLeftText.Text = LocalizationManager.GetText("event_finished");
    }

    private void Climb(int points)
    {
        float height = GetProgressPercent(Config.prizes, points);
        pole.Value = height;
        balloon.Rect.AnchorMin = balloon.Rect.AnchorMax = new(0.5f, height);
        // Always on the side that has no card at this height.
        float nearest = MathF.Round(height * Config.prizes.Count);
        balloon.Rect.AnchoredPosition = Look.Px((int)nearest % 2 == 1 ? -140f : 140f, 8f);
        progressText.Text = points.ToString("N0", System.Globalization.CultureInfo.CurrentCulture);
        int reached = Config.prizes.FindAll(prize => points >= prize.points).Count;
        if (reached > stepsLit && fill is { IsDone: false })
            Sounds.Play("event_step", pitch: 1f + (0.12f * Math.Min(reached - 1, 5)));
        stepsLit = reached;
        foreach (LiveOpsStep step in steps)
            step.Refresh(points);
    }
}
