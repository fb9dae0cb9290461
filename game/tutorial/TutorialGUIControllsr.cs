using System.Collections.Generic;
using Engine;
using Quorvi;

/// <summary>Brings the steps of the tutorials to the screen: each type has its script here.</summary>
public sealed partial class TutorialGUIControllsr : Component
{
    public readonly Dictionary<TutorialType, TutorialClass> lessons = [];

    public TutorialView view = null!;

    private bool isReady;

    public static TutorialGUIControllsr instance => World.Need<TutorialGUIControllsr>();

    /// <summary>Shows the current step of a tutorial; with the list of tasks switched on there is none to show.</summary>
    public void MakeStep(TutorialType type)
    {
        // While the game boots nothing that a lesson points at is ready.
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

    /// <summary>Closes what comes up beside the road by itself.</summary>
    public void CloseAllWindows()
    {
        World.One<LiveOpsPopup>()?.Close();
        World.One<OnlineTournaments>()?.Close();
        if (GUIController.instance.daily.isActive)
            GUIController.instance.daily.Close();
    }

    /// <summary>The first opponent was passed: that pays.</summary>
    public void BeatOpponentPopup() => StartRoutine(ShowPay());

    protected override void OnCreated()
    {
        // A scene that ended under a question may have left the time standing.
        Time.timeScale = 1f;
        TutorialController.MakeStep += MakeStep;
        nickname.AddDoneCallback(OnKeyboardDone);
    }

    protected override void OnStart()
    {
        isReady = true;
        // The race before this one may have ended before he heard of it.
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

    /// <summary>The player has answered the text.</summary>
    internal void Lead(bool isInHole)
    {
        if (CardSetTutorialController.isShowing)
            CardSetTutorialController.instance?.ButtonAction();
        else
            lessons.GetValueOrDefault(TutorialController.currentTutorial)?.CloseInfoPopup(isInHole);
    }
}
