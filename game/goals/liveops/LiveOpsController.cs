using System;
using Engine;
using Quorvi.Localization;

/// <summary>The race's button of the running event: there from the announcement to the last claim, with a badge for news.</summary>
public sealed class LiveOpsController : Component
{
    /// <summary>Points that the developers' panel has a button for.</summary>
    public static readonly int[] debugButtons = [10, 100, 500];

    public LiveOpsPopup liveOpsMenu = null!;

    private SideButton entrance = null!;
    private LiveOpsState startState;

    /// <summary>How the event stands.</summary>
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

    /// <summary>Until it begins, or else ends; null when it is over.</summary>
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

    /// <summary>There is something to see: from the announcement to the last claim.</summary>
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

    /// <summary>The time left as the player reads it: an event that hasn't begun says so.</summary>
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

    /// <summary>For developers: gives the running event points, and shows how they climb.</summary>
    public void AddProgress(int progress)
    {
        LiveOpsConfigController.AddProgress(progress);
        liveOpsMenu.Close();
        liveOpsMenu.Show();
    }

    public void UpdateButtonState()
    {
        entrance.Object.Active = IsShown;
        entrance.Badge.Count = LiveOpsConfigController.CanShowIndicator() || CanShowIndicator() ? -1 : 0;
    }

    protected override void OnStart()
    {
        SetLiveOpsState();
        UpdateButtonState();
        CallEvery(1f, UpdateButtonState);
    }

    /// <summary>It was announced or has begun since the player last looked. That it is over is no news.</summary>
    private bool CanShowIndicator() => State is not LiveOpsState.Inactive and var state && state != startState;
}
