using System;
using Engine;
using Quorvi.Localization;

/// <summary>The race's button that opens the event.</summary>
public sealed class LiveOpsController : Component
{
    /// <summary>The developers' panel has a button for each of these numbers of points.</summary>
    public static readonly int[] debugButtons = [10, 100, 500];

    public LiveOpsPopup liveOpsMenu = null!;

    private SideButton entrance = null!;
    private LiveOpsState startState;

    /// <summary>The state of the event.</summary>
    public enum LiveOpsState
    {
        Inactive = 0,
        BeforeStart = 1,
        Active = 2,
    }

    public static LiveOpsController? instance => World.One<LiveOpsController>();

    /// <summary>The texts and pictures of the event; null while there is none.</summary>
    public static LiveOpsConfigData? currentConfigData =>
        LiveOpsConfigController.Instance.config is { } config ? LiveOpsSO.Instance.Find(config.id) : null;

    /// <summary>The time until the announced event begins, or until the running event ends. Null if the event is over or missing.</summary>
    public static TimeSpan? TimeLeft
    {
        get
        {
            if (LiveOpsConfigController.Instance.config is not { } config)
                return null;
            DateTime moment = LiveOpsConfigController.CanShowButtonAndInactive() ? config.liveOpsStartDate : config.liveOpsEndDate;
            TimeSpan left = moment - ServerClock.Local;
            return left > TimeSpan.Zero ? left : null;
        }
    }

    /// <summary>Whether the button is shown: from the announcement until prizes can't be claimed any more.</summary>
    public static bool IsShown => LiveOpsConfigController.CanCollectRewards() || LiveOpsConfigController.CanShowButtonAndInactive();

    private static LiveOpsState State =>
        LiveOpsConfigController.IsActive() ? LiveOpsState.Active
        : LiveOpsConfigController.CanShowButtonAndInactive() ? LiveOpsState.BeforeStart
        : LiveOpsState.Inactive;

    internal static LiveOpsController Build(IngameParts parts)
    {
        var controller = SceneObject.Ui(nameof(LiveOpsController), parts.Gui.Transform).Add<LiveOpsController>();
        controller.liveOpsMenu = LiveOpsPopup.Build(parts, controller);
        controller.entrance = parts.Sides.Add(Side.Left, "side-event", "hud_event", controller.OpenLiveOpsButton);
        return controller;
    }

    /// <summary>The text for the time left. Before the event it says that this is the time until the start.</summary>
    public static string TimeText(string time) =>
        LiveOpsConfigController.CanShowButtonAndInactive() ? LocalizationManager.GetText("event_time_to_start", time) : time;

    /// <summary>Remembers the state that the player has seen.</summary>
    public void SetLiveOpsState()
    {
        startState = State;
        UpdateButtonState();
    }

    public void OpenLiveOpsButton()
    {
        if (!NoInternetPopup.TellIfOffline())
            liveOpsMenu.Show();
    }

    /// <summary>For developers: adds points to the event that is running, and opens its window to show them.</summary>
    public void AddProgress(int progress)
    {
        LiveOpsConfigController.AddProgress(progress);
        liveOpsMenu.Close();
        liveOpsMenu.Show();
    }

    public void UpdateButtonState()
    {
        entrance.Object.Active = IsShown;
        int prizes = LiveOpsConfigController.CountPrizes();
        entrance.Badge.Count = prizes > 0 ? prizes : CanShowIndicator() ? Badge.Dot : 0;
    }

    protected override void OnStart()
    {
        SetLiveOpsState();
        UpdateButtonState();
        CallEvery(1f, UpdateButtonState);
    }

    /// <summary>
    /// Whether the event was announced or has begun since the last call of <see cref="SetLiveOpsState"/>. Its end needs no badge.
    /// </summary>
    private bool CanShowIndicator() => State is not LiveOpsState.Inactive and var state && state != startState;
}
