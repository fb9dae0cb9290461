using System.Collections.Generic;
using Engine;
using Quorvi;
using Quorvi.Localization;
using static Engine.Life;

/// <summary>
/// The steps of one tutorial. Most show a text, and darken the screen except for a hole over one control. A tap into the hole doesn't reach
/// the control: the next step does what the control would do.
/// </summary>
public abstract partial class TutorialClass : Component
{
    private const float BlockSeconds = 0.25f;

    /// <summary>Whether taps are ignored, because the text has only just appeared.</summary>
    public bool blockTap;

    /// <summary>Whether a tap leads to the next step.</summary>
    public bool makeStepOnClose = true;

    /// <summary>Whether <see cref="MakeAction"/> is called after a tap.</summary>
    public bool makeActionOnCLose = true;

    public TutorialView view = null!;

    private Routine? blocking;

    protected static GUIController Gui => GUIController.instance;

    protected static GameController Race => GameController.Instance;

    protected static TutorialStep Step => TutorialController.GetStep();

    /// <summary>Begins the current step.</summary>
    public virtual void Steps() => Teach();

    /// <summary>Called after a tap, when the new step has begun.</summary>
    public virtual void MakeAction()
    {
    }

    /// <summary>Shows a text, and stops the race.</summary>
    public void ShowInfoPopup(string textID, bool stop)
    {
        Gui.dailyButton.Active = false;
        if (stop)
            Race.StopGame();
        // Hide a running fade. It would stop half-way together with the race.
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

    /// <summary>Called for a tap that closes the text. A tap that comes too early is ignored.</summary>
    /// <param name="isInHole">Whether the tap was into the hole.</param>
    public void CloseInfoPopup(bool isInHole = false)
    {
        if (!EndLesson())
            return;
        view.IsAhead = isInHole && TutorialContent.Of(Step) is { IsAhead: true };
        // Everything that the step takes and gives is saved together, at the end of this frame.
        if (makeStepOnClose)
            TutorialController.ChangeStep(TutorialController.currentTutorial);
        view.IsAhead = false;
        if (makeActionOnCLose)
            MakeAction();
        PlayerPrefsController.SaveAll();
    }

    /// <summary>Ends the lesson at once, even in the middle of a step.</summary>
    public void BreakOff()
    {
        StopAllRoutines();
        GiveRaceBack();
    }

    /// <summary>Closes the text and lets the race go on. Returns false if the player's tap came too early.</summary>
    protected bool EndLesson()
    {
        if (blockTap || !view.fade.hole.Interactable)
            return false;
        Race.globalButtonSource?.Play();
        GiveRaceBack();
        return true;
    }

    /// <summary>Shows the text, the hole and the hand of the current step, as <see cref="TutorialContent"/> has them.</summary>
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
        view.fade.Show(lesson.Hole, lesson.IsTapped, lesson.IsAhead);
        if (lesson.Hole is { } hole && (lesson.IsTapped || lesson.IsAhead))
            view.fingerMover.setTarget(hole);
        else
            view.fingerMover.setTarget(view.infoPopup.popupTarget, isOnText: true);
        ShowInfoPopup(lesson.Text, true);
    }

    /// <summary>Shows how a tab of the menu is unlocked, and then the text of the current step.</summary>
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

    /// <summary>Blocks all taps and waits until the player can see the road.</summary>
    /// <param name="glance">Seconds between two checks, and the shortest wait.</param>
    protected IEnumerator<Wait> WaitForRoad(float glance)
    {
        view.Hide();
        view.fade.Block();
        do
            yield return new WaitForSeconds(glance);
        while (IsCovered());
    }

    /// <summary>
    /// Whether something covers the road: the title of a stage, the result of a boss fight, the loading picture, or a box.
    /// </summary>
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
