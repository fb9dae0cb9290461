using System.Globalization;
using Engine;

/// <summary>The cheat panel on F6. It changes amounts and cards in the same way as the game does.</summary>
public sealed partial class DebugButtonsController : Component
{
    /// <summary>The least amount that the button "Cash times 11" adds.</summary>
    public string soft = "100000";
    public SceneObject tournamentButton = null!;
    public TextField packIdInput = null!;
    public Label sessionNr = null!;
    public Label sessionTime = null!;

    private int shownSeconds = -1;

    protected override void OnStart() => ShowSessionNumber();

    protected override void OnStep()
    {
        if (StarterPackManager.GetSessionTime() != shownSeconds)
            ShowSessionTime();
    }

    private void ShowSessionNumber() =>
        sessionNr.Text = "Session nr: " + AdRewardController.Instance.GetSessionNumber().ToString(CultureInfo.InvariantCulture);

    private void ShowSessionTime()
    {
        shownSeconds = StarterPackManager.GetSessionTime();
        sessionTime.Text = "Session time: " + shownSeconds.ToString(CultureInfo.InvariantCulture) + " seconds";
    }
}
