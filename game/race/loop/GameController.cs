using System;
using Engine;
using Quorvi;
using static Engine.Life;

/// <summary>
/// The race: wears the current opponent down frame by frame and moves on to the next. Boots the game when its scene has
/// been built, and serves the windows around the race.
/// </summary>
[StepOrder(-200)]
public sealed partial class GameController : Component
{
    public const float minimalOpponentSpeed = 10f;

    /// <summary>The opponent in front is the boss.</summary>
    public static bool isBossBattle;

    /// <summary>Speed of every car when nobody passes anybody.</summary>
    public float carsSpeed = Car.UsualSpeed;

    /// <summary>Distance between two opponents.</summary>
    public float distanceValue = 15f;

    /// <summary>How the change of speeds after an overtake fades: rises from 0 to 1.</summary>
    public Curve diffCurve = Curve.EaseInOut(0f, 1f);

    /// <summary>What the current opponent will pay.</summary>
    public BigNumber reward;

    /// <summary>The opponents that the crew takes out of each stage, as a number below 0.</summary>
    public int lessStages;

    /// <summary>Seconds until the current opponent is beaten, at the present rate.</summary>
    public float timeToDefeat;

    private bool gameStop;
    private bool tutorialDailyShow;

    /// <summary>The race controller; made where a scene has none.</summary>
    public static GameController Instance =>
        World.One<GameController>() ?? SceneObject.With<GameController>();

    /// <summary>The car being overtaken.</summary>
    public OpponentController? currentOpponent { get; set; }

    /// <summary>The race stands still.</summary>
    public bool GameStop => gameStop;

    public void StopGame()
    {
        gameStop = true;
        if (Alive(playerCar?.car))
            playerCar.car.StopLogic();
    }

    public void StartGame()
    {
        gameStop = false;
        if (Alive(playerCar?.car))
            playerCar.car.StartLogic();
    }

    /// <summary>Makes the first car of the queue the current one.</summary>
    public void InitFirstOpponent()
    {
        currentOpponent = OpponentsController.Instance.opponents[0];
        SetEnemyInStage();
    }

    /// <summary>Turns the player's car and the display to the current opponent.</summary>
    public void SetEnemyInStage()
    {
        UpdateSpeed(force: true);
        isBossBrief = timeToDefeat <= ShortestEntrance;
        PlayerCarController.instance.TrackNewOpponent(currentOpponent!, timeToDefeat);
        int inStage = lessStages + OpponentsController.Instance.opponentsInStage;
        Opponent opponent = currentOpponent!.opponent;
        if (opponent.IsBoss)
            ProgressBarController.instance.SetEnnemyInStage(inStage, inStage);
        else
            // A stage that the crew has made shorter meanwhile still ends with its boss, and with nobody else.
            ProgressBarController.instance.SetEnnemyInStage(opponent.numberInStage, Math.Max(inStage, opponent.numberInStage + 1));
    }

    /// <summary>Moves everything on the road back when the world's origin moves.</summary>
    public void Reset(float distance)
    {
        foreach (OpponentController car in OpponentsController.Instance.opponents)
            car.ShiftBack(distance);
        foreach (OpponentController car in OpponentsController.Instance.coasting)
            car.ShiftBack(distance);
        playerCar?.ShiftBack(distance);
        var shift = new System.Numerics.Vector3(0f, 0f, distance);
        if (Alive(playerCamera))
            playerCamera.Position -= shift;
        if (Alive(Trophy.instance))
            Trophy.instance.Transform.Position -= shift;
    }

    /// <summary>For testers: lets the opponent in front fall at once.</summary>
    public void DebugDefeatOpponent()
    {
        OpponentsController.Instance.opponents[0]._gearScore = 1;
        PlayerDataController.SubtractStartTime(timeToDefeat);
    }

    protected override void OnStep()
    {
        // Also while the race stands still: a part that is bought in a lesson shows its difference.
        PlayerGearScoreController.KeepUpToDate();
        if (currentOpponent == null || gameStop)
            return;
        TellLateLoss();
        OpponentController car = currentOpponent;
        Opponent opponent = car.opponent;
        float passed = TimeSmoother.instance.SmoothDeltaTime();
        BigNumber strength = PlayerGearScoreController.GetTotalGearScoreClamped(opponent.gearScore);
        // Whoever comes back passes nobody before he was welcomed.
        TimeSmoother.instance.Waits = (Curtain.IsThere && AddSoftFromOff.IsOwed) || (opponent.IsBoss && IsBossWaiting(car, strength));
        car._gearScore -= strength * passed;
        car.progress = (float)(car._gearScore / opponent.gearScore);
        if (strength > 0)
            timeToDefeat = (float)(car._gearScore / strength);
        if (opponent.IsBoss)
        {
            if (!FightBoss(car, passed))
                return;
        }
        else
        {
            ProgressBarController.instance.UpdateProgressBar(car.progress, timeToDefeat);
        }
        LoosOpponent();
        UpdateOpponents();
        if (!TutorialController.tutorialFinished && !tutorialDailyShow && currentOpponent.opponent.id == 6)
        {
            tutorialDailyShow = true;
            GUIController.instance.ShowDaily(false);
        }
    }

    /// <summary>Once the current opponent is worn down: pays it and turns to the next one.</summary>
    private void LoosOpponent()
    {
        if (!(currentOpponent!._gearScore < 0))
            return;
        Opponent beaten = currentOpponent.opponent;
        if (beaten.IsBoss)
        {
            League ahead = League.Of(beaten.stageNumber + 1);
            if (ahead is { Division: 0, StageInDivision: 0 } && TutorialController.AscendTutorialEnd())
                NewLeagueInit(ahead.Index);
            lessStages = (int)AscendManager.GetAscendBonus(AscendType.LessStages);
        }
        SpawnNewOpponent();
        currentOpponent.Lose(RollOutTime);
        currentOpponent = OpponentsController.Instance.opponents[0];
        // A crash must not cost the way through this stage.
        GameManager.SaveOpponentsInLastSession();
        Opponent next = currentOpponent.opponent;
        CalculateSpeedDiff();
        InitReward(next.IsBoss ? next.stageNumber : 1);
        SetEnemyInStage();
        EnterBoss(next);
        if (TutorialController.GetStep() == TutorialStep.BeatFirstOpponentEnd)
            tutorialGUI.BeatOpponentPopup();
    }
}
