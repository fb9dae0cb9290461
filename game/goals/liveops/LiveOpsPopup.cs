using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The window of an event: a ladder of prizes, with a bar that climbs to the player's points.</summary>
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

    /// <summary>The height of these points on the ladder: 0 before the first prize, 1 at the last. All steps are equally far apart.</summary>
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

    /// <summary>Updates the window after a claim, and when the event begins or ends.</summary>
    internal void Refresh()
    {
        fill?.Stop();
        Climb(Progress.Points);
        bonusReward.Refresh();
        controller.UpdateButtonState();
    }

    /// <summary>Shows the time left. Before the event, this text takes the place of the points.</summary>
    private void StartTimers()
    {
        bool isAhead = LiveOpsConfigController.CanShowButtonAndInactive();
        points.Object.Active = !isAhead;
        time.At(isAhead ? 16f : 148f, 84f, isAhead ? 330f : 172f, 42f);
        if (LiveOpsController.TimeLeft is { } left)
            countdown.Until(ServerClock.Now + left, GoOn);
        else
            timeLeftText.Text = LocalizationManager.GetText("event_finished");
    }

    /// <summary>Called when the event begins or ends while the window is open.</summary>
    private void GoOn()
    {
        StartTimers();
        Refresh();
    }

    private void Climb(int points)
    {
        float height = GetProgressPercent(Config.prizes, points);
        pole.Value = height;
        PlaceBalloon(height * Config.prizes.Count);
        progressText.Text = NumberText.Of(points, "N0");
        int reached = Config.prizes.FindAll(prize => points >= prize.points).Count;
        if (reached > stepsLit && fill is { IsDone: false })
            Sounds.Play("event_step", pitch: 1f + (0.12f * Math.Min(reached - 1, 5)));
        stepsLit = reached;
        foreach (LiveOpsStep step in steps)
            step.Refresh(points);
    }

    /// <summary>Places the balloon on the free side of the nearest card.</summary>
    /// <param name="step">The position on the ladder: 0 at its foot, 1 at the first prize, 2 at the second.</param>
    private void PlaceBalloon(float step)
    {
        int nearest = (int)MathF.Round(step);
        float distance = prizesParent.Object.Rect.Size.Y / Config.prizes.Count;
        float gap = (2f * distance) - Look.Px(LiveOpsStep.CardHeight);
        float size = MathF.Min(Look.Px(84f), gap);
        float play = (gap - size) / 2f;
        // The foot has no card of its own, so the balloon stays on the free side of the first card.
        float y = nearest == 0 ? size * 0.6f : Math.Clamp((step - nearest) * distance, -play, play);
        float x = nearest % 2 == 1 || nearest == 0 ? -140f : 140f;
        balloon.Rect.Place(new(0.5f, (float)nearest / Config.prizes.Count), new(0.5f), new(Look.Px(x), y), new(size));
    }
}
