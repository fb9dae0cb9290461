using Engine;
using Quorvi;

/// <summary>Asks whether to leave the game.</summary>
public sealed class ExitPopup : Popup
{
    private bool stopTime;

    public static ExitPopup Build(Transform parent)
    {
        var popup = Make<ExitPopup>(parent, "popup_exit_title", 400f, 226f);
        popup.AddMessage("popup_exit_text");
        popup.AddButtons(
            ("ExitQuit", "popup_exit_quit", ButtonKind.Danger, popup.QuitGame),
            ("ExitStay", "popup_exit_stay", ButtonKind.Step, popup.Close));
        return popup;
    }

    public void Show()
    {
        if (!CardBoxController.cardPackExist && Open())
            StopTime();
    }

    public override void Close()
    {
        if (Leave())
            StartTime();
    }

    public void QuitGame() => Loop.Quit();

    /// <summary>Game time must run again if the race is restarted while the question is open.</summary>
    protected override void OnDestroyed()
    {
        if (stopTime)
            Time.timeScale = 1f;
    }

    /// <summary>Stops the race of a new player until they answer. Does nothing if something else has already stopped the time.</summary>
    private void StopTime()
    {
        if (TutorialController.GetSkillTutorialFinish() || TimeSmoother.instance.Stop)
            return;
        TimeSmoother.instance.ForceStop();
        Time.timeScale = 0f;
        stopTime = true;
    }

    private void StartTime()
    {
        if (!stopTime)
            return;
        TimeSmoother.instance.ForceStart();
        Time.timeScale = 1f;
        stopTime = false;
    }
}
