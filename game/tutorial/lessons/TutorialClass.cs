using System.Collections.Generic;
using Engine;
using Quorvi;
using Quorvi.Localization;
using static Engine.Life;

/// <summary>
/// The script of one tutorial. A step stops the race, says something and shows where; the player's tap on it, or into the hole,
/// leads to the next. What the finger seems to press the script does itself.
/// </summary>
public abstract partial class TutorialClass : Component
{
    private const float BlockSeconds = 0.25f;

    /// <summary>The text takes no taps.</summary>
    public bool blockTap;

    /// <summary>A tap leads to the next step.</summary>
    public bool makeStepOnClose = true;

    /// <summary>After the next step has begun, its action follows.</summary>
    public bool makeActionOnCLose = true;

    public TutorialView view = null!;

    private Routine? blocking;

    protected static GUIController Gui => GUIController.instance;

    protected static GameController Race => GameController.Instance;

    protected static TutorialStep Step => TutorialController.GetStep();

    /// <summary>Begins the current step.</summary>
    public virtual void Steps() => Teach();

    /// <summary>What follows a tap, once the new step has begun.</summary>
    public virtual void MakeAction()
    {
    }

    /// <summary>Stops the race and says something.</summary>
    public void ShowInfoPopup(string textID, bool stop)
    {
        Gui.dailyButton.Active = false;
        if (stop)
            Race.StopGame();
        // A fade between two pictures would stand still with the race.
        Race.blend?.HideBlend();
        TimeSmoother.instance.ForceStop();
        BlockTap();
        view.infoPopup.PlaceAt(TutorialContent.HeightOf(Step));
        view.infoPopup.text.Refresh(textID, Step == TutorialStep.CollectInfo ? ["<sprite=1>"] : []);
        view.infoPopup.Show();
        view.typewriter.Typewrite(view.infoPopup.text.text, view.infoPopup.textManager);
        if (Step != TutorialStep.OpenAlbum)
            TurnWheels(false);
    }

    /// <summary>A tap on the text, or into the hole.</summary>
    /// <param name="isInHole">The latter: there the hand taps, if the lesson has one.</param>
    public void CloseInfoPopup(bool isInHole = false)
    {
        if (!EndLesson())
            return;
        view.IsAhead = isInHole && TutorialContent.Of(Step) is { IsAhead: true };
        // What a step takes and gives is saved as a whole.
        if (makeStepOnClose)
            TutorialController.ChangeStep(TutorialController.currentTutorial);
        view.IsAhead = false;
        if (makeActionOnCLose)
            MakeAction();
        PlayerPrefsController.SaveAll();
    }

    /// <summary>Leaves the lesson in the middle, whatever it waits for.</summary>
    public void BreakOff()
    {
        StopAllRoutines();
        GiveRaceBack();
    }

    /// <summary>Ends the lesson with the player's tap; false while the text isn't to be answered yet.</summary>
    protected bool EndLesson()
    {
        if (blockTap || !view.fade.hole.Interactable)
            return false;
        Race.globalButtonSource?.Play();
        GiveRaceBack();
        return true;
    }

    /// <summary>The current step's text, hole and hand, as the content has them.</summary>
    protected void Teach()
    {
        if (TutorialContent.Of(Step) is { } lesson)
            Teach(lesson);
    }

    private protected void Teach(Lesson lesson)
    {
        Report(lesson);
        if (view.IsAhead)
        {
            view.IsAhead = false;
            TutorialController.ChangeStep(TutorialController.currentTutorial);
            return;
        }
        view.Hide();
        view.fade.Show(lesson.Hole, lesson.IsTapped);
        if (lesson.Hole is { } hole && (lesson.IsTapped || lesson.IsAhead))
            view.fingerMover.setTarget(hole);
        else
            view.fingerMover.setTarget(view.infoPopup.popupTarget, isOnText: true);
        ShowInfoPopup(lesson.Text, true);
    }

    /// <summary>Shows that a tab of the menu has opened, then teaches.</summary>
    protected void UnlockMenuAndStartTut(int lockerID)
    {
        view.Hide();
        view.fade.Block();
        StartRoutine(Unlock(Step));

        IEnumerator<Wait> Unlock(TutorialStep begun)
        {
            Gui.CloseAllWindows();
            yield return new WaitForSeconds(0.5f);
            MenuPanel.instance.UnlockMenu(lockerID);
            yield return new WaitForSeconds(1f);
            if (Step == begun)
                Teach();
        }
    }

    /// <summary>Takes everything out of the player's reach until he sees the road.</summary>
    /// <param name="glance">Seconds from one look to the next; he has at least as many for himself.</param>
    protected IEnumerator<Wait> WaitForRoad(float glance)
    {
        view.Hide();
        view.fade.Block();
        do
            yield return new WaitForSeconds(glance);
        while (IsCovered());
    }

    /// <summary>A new stage is being laid out, or the end of a boss fight is on show.</summary>
    protected static bool IsCovered() =>
        Race.blend is { title.Object.Active: true } || World.One<BossResult>() is { Object.Active: true } || Curtain.IsThere || CardBoxController.cardPackExist;

    protected void OpenMenu(MenuPanelEnum tab) => MenuPanel.instance.Show(tab, force: true, cameraChange: false);

    private protected void GiveRaceBack()
    {
        view.typewriter.Stop();
        if (TutorialController.tutorialFinished)
            Gui.dailyButton.Active = true;
        view.Hide();
        TimeSmoother.instance.ForceStart();
        view.infoPopup.Hide();
        Race.StartGame();
        TurnWheels(true);
    }

    private static void TurnWheels(bool on)
    {
        if (!Alive(Race.playerCar?.car))
            return;
        Race.playerCar.car.rotateWeels = on;
        if (Race.playerCar.car.setRotation is { } look)
            look.AutoDisableAnimOverDistance = on;
    }

    private static void Report(Lesson lesson)
    {
        if (lesson.Event.Length == 0)
            return;
        AnalyticsCounters counters = AnalyticsCounters.instance;
        List<(string, object)> values = lesson.IsCounted
            ? [("taps_since_first_start", counters.tapsSinceFirstStart), ("time_since_first_start", counters.timeSinceFirstStart)]
            : [];
        if (Step == TutorialStep.CloseAlbum)
            values.Add(("sessions_since_first_start", counters.sessionsSinceFirstStart));
        AnalyticsCounters.Send(lesson.Event, [.. values]);
    }

    private void BlockTap()
    {
        blocking?.Stop();
        blocking = StartRoutine(Block());

        IEnumerator<Wait> Block()
        {
            blockTap = true;
            yield return new WaitForSeconds(BlockSeconds);
            blockTap = false;
        }
    }
}
