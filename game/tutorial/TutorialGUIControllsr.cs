using System.Collections.Generic;
using Engine;
using Quorvi;

/// <summary>Shows the steps of the tutorials. Each type of tutorial has its own <see cref="TutorialClass"/>.</summary>
public sealed partial class TutorialGUIControllsr : Component
{
    public readonly Dictionary<TutorialType, TutorialClass> lessons = [];

    public TutorialView view = null!;

    private bool isReady;

    public static TutorialGUIControllsr instance => World.Need<TutorialGUIControllsr>();

    /// <summary>Shows the current step of a tutorial. If the list of tasks is switched on instead, all tutorials are skipped.</summary>
    public void MakeStep(TutorialType type)
    {
        // While the game starts, the controls that lessons point at aren't ready.
        if (!isReady)
            return;
        if (TaskTutorialController.newTutorialEnabled)
        {
            TimeSmoother.instance.ForceStart();
            GameController.Instance.StartGame();
            TutorialController.Skip();
            return;
        }
        if (type == TutorialType.None)
            return;
        CloseAllWindows();
        lessons[type].Steps();
    }

    /// <summary>Closes the event's window, the list of cups, and the window with the quests and the calendar.</summary>
    public void CloseAllWindows()
    {
        World.One<LiveOpsPopup>()?.Close();
        World.One<OnlineTournaments>()?.Close();
        if (GUIController.instance.daily.isActive)
            GUIController.instance.daily.Close();
    }

    /// <summary>Called when the first opponent is overtaken: explains what that pays.</summary>
    public void BeatOpponentPopup() => StartRoutine(ShowPay());

    protected override void OnCreated()
    {
        // If the last scene ended while the game asked for a name, the time is still stopped.
        Time.timeScale = 1f;
        TutorialController.MakeStep += MakeStep;
        nickname.AddDoneCallback(OnKeyboardDone);
    }

    protected override void OnStart()
    {
        isReady = true;
        // If the player's name is taken, the last race may have ended before they were told.
        TellNameTaken();
    }

    protected override void OnStep()
    {
        AskForName();
        ServeName();
    }

    protected override void OnDestroyed() => TutorialController.MakeStep -= MakeStep;

    private IEnumerator<Wait> ShowPay()
    {
        yield return default;
        TutorialController.Beat1stOpponent();
        MakeStep(TutorialType.Basic);
    }

    /// <summary>Called when the player taps on the text, and when <see cref="TutorialFade.Tapped"/> is raised.</summary>
    internal void Lead(bool isInHole)
    {
        if (CardSetTutorialController.isShowing)
            CardSetTutorialController.instance?.ButtonAction();
        else
            lessons.GetValueOrDefault(TutorialController.currentTutorial)?.CloseInfoPopup(isInHole);
    }
}
