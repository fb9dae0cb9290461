using System;
using System.Collections.Generic;
using Engine;

/// <summary>Explains the card sets once they are unlocked. The player gets the cards for the first set.</summary>
public sealed class CardSetTutorialController : TutorialClass
{
    private const float LaunchDelay = 2f;

    private static readonly Saved<string> reached = new("cardSetTutStep", CardTutorialStep.All[0].stepName);
    private static readonly Saved<bool> started = new("tut_started_sets", false);

    /// <summary>Whether a step has begun and isn't finished.</summary>
    public static bool isShowing { get; private set; }

    public static CardSetTutorialController? instance => World.One<CardSetTutorialController>();

    public static bool IsCompleted => Current.canFinishTutorial;

    public static bool CanShowTutorial => !IsCompleted && CardSetsController.SetsUnlocked();

    /// <summary>The player's step. If the saved name belongs to no step any more, it is the first one.</summary>
    private static CardTutorialStep Current => Array.Find(CardTutorialStep.All, static step => step.stepName == reached.Value) ?? CardTutorialStep.All[0];

    /// <summary>Shows the current step as soon as no other window is open.</summary>
    public static void TriggerTutorial()
    {
        if (CanShowTutorial && instance is { } tutorial)
            Doorbell.Ring(Visitor.Lesson, tutorial.Begin, static () => CanShowTutorial);
    }

    /// <summary>Marks this tutorial as finished, for players who need no lessons.</summary>
    public static void FinishTutorial() => Reach(CardTutorialStep.All[^1]);

    /// <summary>For developers: begins again with the first step.</summary>
    public static void ShowTutorial()
    {
        Reach(CardTutorialStep.All[0]);
        GUIController.instance.CloseAllWindows();
        instance?.TriggerStep();
    }

    /// <summary>Opens a box with the cards for the first set's first level, and one more of each to keep.</summary>
    public static void OpenGoldBox()
    {
        if (CardSetsData.GetSets() is not [{ } first, ..])
            return;
        var cards = new List<CardInformations>();
        foreach (CardInSet place in first.cardsInSet)
        {
            for (int i = 0; i <= place.GetDuplicatesRequiredPerLevel(); i++)
                cards.Add(new CardInformations(place.card.cardType, place.card.cardNumber));
        }
        CardManager.Instance.AddCards(cards);
        Race.boxController.InstantiateBox(BoxType.Golden, cards, isPromised: true);
    }

    public static void OpenSetPopup() => CardSetsController.instance.cardSets[0].ButtonClick();

    /// <summary>Called for a tap that closes the text. A tap that comes too early is ignored.</summary>
    public void ButtonAction()
    {
        if (!EndLesson())
            return;
        isShowing = false;
        CardTutorialStep done = Current;
        done.buttonAction?.Invoke();
        if (!done.canFinishTutorial)
            Reach(CardTutorialStep.All[Array.IndexOf(CardTutorialStep.All, done) + 1]);
        PlayerPrefsController.SaveAll();
        if (!done.canFinishTutorial)
            TriggerStep();
    }

    protected override void OnCreated() => isShowing = false;

    protected override void OnStart()
    {
        if (started.Value)
            CallLater(TriggerTutorial, LaunchDelay);
    }

    protected override void OnDestroyed() => isShowing = false;

    private static void Reach(CardTutorialStep step)
    {
        reached.Value = step.stepName;
        if (step.canFinishTutorial)
            ChristmasPackController.RefreshPackButton();
    }

    private void Begin()
    {
        isShowing = true;
        if (!started.Value)
        {
            started.Value = true;
            PlayerPrefsController.SaveAll();
        }
        view.fade.Block();
        StartRoutine(AfterTitle());

        IEnumerator<Wait> AfterTitle()
        {
            while (IsCovered())
                yield return new WaitForSeconds(0.25f);
            Resume();
        }
    }

    /// <summary>Reopens the windows that lead to the current step. Steps that give something aren't repeated.</summary>
    private void Resume()
    {
        foreach (CardTutorialStep step in CardTutorialStep.All)
        {
            if (step == Current)
                break;
            if (step.autoUseThisStepOnResume)
                step.buttonAction?.Invoke();
        }
        TriggerStep();
    }

    private void TriggerStep()
    {
        Race.tutorialGUI.CloseAllWindows();
        isShowing = true;
        CardTutorialStep step = Current;
        Teach(new Lesson("", step.infoPopupMessageId, step.objectToShowInFade, IsTapped: step.objectToShowInFade != null));
    }
}
