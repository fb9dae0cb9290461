using System;
using Engine;
using Quorvi;
using static Engine.Life;

/// <summary>The race: takes strength from the current opponent in every frame. When the opponent is beaten, the next one follows.</summary>
[StepOrder(-200)]
public sealed partial class GameController : Component
{
    public const float minimalOpponentSpeed = 10f;

    /// <summary>Whether the opponent in front is the boss.</summary>
    public static bool isBossBattle;

    /// <summary>The usual speed of the cars. To be overtaken, an opponent drives slower.</summary>
    public float carsSpeed = Car.UsualSpeed;

    /// <summary>Distance between two opponents.</summary>
    public float distanceValue = 15f;

    /// <summary>After an overtake, the cars change their speeds smoothly along this curve. It is read backwards, from 1 to 0.</summary>
    public Curve diffCurve = Curve.EaseInOut(0f, 1f);

    /// <summary>The cash that the current opponent will pay, without <see cref="CashMultiplier"/>.</summary>
    public BigNumber reward;

    /// <summary>How many opponents the crew takes out of each stage, as a number of 0 or below.</summary>
    public int lessStages;

    /// <summary>Seconds until the current opponent is beaten, at the present rate.</summary>
    public float timeToDefeat;

    private bool gameStop;
    private bool tutorialDailyShow;

    /// <summary>The race of the present scene. If there is none, it is created.</summary>
    public static GameController Instance =>
        World.One<GameController>() ?? SceneObject.With<GameController>();

    /// <summary>The car being overtaken.</summary>
    public OpponentController? currentOpponent { get; set; }

    /// <summary>Whether the race stands still.</summary>
    public bool GameStop => gameStop;

    /// <summary>Whether the race waits for a moment, such as a boss for a window to close. Skills and nitro then wait, too.</summary>
    public bool Waits => World.One<TimeSmoother>() is { Waits: true };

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

    /// <summary>Makes the player's car steer to the current opponent, and shows the opponent's place in the stage.</summary>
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
            // The crew may have made the stage shorter meanwhile. This opponent still isn't the last one, because the boss follows.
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

    protected override void OnStep()
    {
        // Do this also while the race stands still, because parts can be bought in a lesson.
        PlayerGearScoreController.KeepUpToDate();
        if (currentOpponent == null || gameStop)
            return;
        TellLateLoss();
        OpponentController car = currentOpponent;
        Opponent opponent = car.opponent;
        float passed = TimeSmoother.instance.SmoothDeltaTime();
        BigNumber strength = PlayerGearScoreController.GetTotalGearScoreClamped(opponent.gearScore);
        // While a picture still covers the race, it waits if cash for an absence is unpaid.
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

    /// <summary>If the current opponent has no strength left, pays for it and goes on to the next one.</summary>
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
        // Save the place in the stage, so that a crash doesn't lose it.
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
