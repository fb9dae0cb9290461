using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>Shows what an ascend would pay now, and what the player would lose and keep.</summary>
public sealed partial class AscendPaneController : Popup
{
    /// <summary>The time in which the car flies into the sun, before the race is loaded again.</summary>
    private const float TakeOffSeconds = 1.5f;

    public Label amountBonus = null!;
    public Label stages = null!;
    public AscendFact grandPrix = null!;
    public AscendFact tournament = null!;
    public AscendFact bonus = null!;
    public AscendFact carBonus = null!;
    public AscendFact setBonus = null!;
    public AscendFact subscription = null!;
    public AscendPopup popup = null!;
    public MenuAnimPrefabAscendScript showcase = null!;

    private AscendScenery road = null!;
    private ActionButton ascend = null!;
    private bool leaves;

    protected override WindowHolds Holds => WindowHolds.Popup | WindowHolds.Padlocks | WindowHolds.Effects;

    /// <param name="force">Whether the window appears at once, without its animation.</param>
    public void Show(bool force)
    {
        int won = AscendManager.StagesWon;
        int leagues = AscendManager.Leagues(won);
        int divisions = AscendManager.Divisions(won);
        amountBonus.Text = "<icon=ascend> +" + AscendManager.RewardNow.GetAmount();
        stages.Text = LocalizationManager.GetText("ascend_stages", NumberText.Of(won));
        grandPrix.Set("x" + NumberText.Of(StartParametersManager.GrandPrixAscendMultiplier() * leagues), LocalizationManager.GetText("ascend_leagues", NumberText.Of(leagues)), leagues > 0);
        tournament.Set("x" + NumberText.Of(StartParametersManager.TournamentAscendMultiplier() * divisions), LocalizationManager.GetText("ascend_divisions", NumberText.Of(divisions)), divisions > 0);
        bonus.SetShare(AscendManager.GetAscendBonus(), "ascend_crew");
        carBonus.SetShare(CarManager.Instance.GetBonus(CarBonusType.bonusCredits), "ascend_car");
        setBonus.SetShare(CardSetsData.GetSetBonus(SetReward.ascend_multiplier), "ascend_sets");
        RefreshSubscriptionBonus();
        if (Open(force))
            road.Show();
    }

    /// <summary>Shows the bonus of the player's subscription. If there is none, shows the next tier's bonus as locked.</summary>
    public void RefreshSubscriptionBonus()
    {
        subscription.Object.Active = FirebaseRemoteHelper.subConfig is { SubscriptionActive: true };
        float active = SubscriptionContainer.GetActiveSubscription().ascendMultiplier;
        subscription.SetShare(active > 0f ? active : SubscriptionContainer.GetNextSubscription()?.ascendMultiplier ?? 0f, "ascend_pass", active > 0f);
    }

    public override void Close()
    {
        if (!leaves)
            Leave();
    }

    public void ShowAscendPopup()
    {
        if (!leaves && TutorialController.AscendTutorialEnd())
            popup.Show();
    }

    /// <summary>The car takes off, and the next run begins.</summary>
    /// <param name="isShared">Whether the player has shared the ascend with friends.</param>
    public void TakeOff(bool isShared = false)
    {
        if (leaves)
            return;
        leaves = true;
        ascend.Interactable = false;
        showcase.triggerAscend();
        Fanfare();
        StartRoutine(Go(isShared));
    }

    /// <summary>Plays on an object that survives the scene, so that the sound goes on while the next race is loaded.</summary>
    private static void Fanfare()
    {
        const float Seconds = 8f;
        var music = new SceneObject("AscendGo");
        music.Survive();
        SoundSource sound = Sounds.Add(music, "ascend_go", GameMixer.Instance.Interface);
        sound.Play();
        sound.CallLater(music.Destroy, Seconds);
    }

    private IEnumerator<Wait> Go(bool isShared)
    {
        yield return new WaitForSeconds(TakeOffSeconds);
        leaves = false;
        Leave();
        // Give the reward for sharing in the same frame as the ascend, so that both are saved or neither.
        if (isShared)
            AscendManager.ShareAscend(StagesManager.LoadCurrentStage().stageNumber);
        AscendManager.ASCEND_RESET();
    }
}
