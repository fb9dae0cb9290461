using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi;
using static Engine.Life;

/// <summary>An opponent's car: drives and wanders between lanes until it is beaten, then rolls out and returns to its pool.</summary>
public sealed partial class OpponentController : CarController
{
    private const float LabelDistance = 80f;
    private const float ModelDistance = 180f;

    /// <summary>The label of a truck stands higher than that of a car.</summary>
    private const float TruckLabelHeight = 1.7f;
    private const float CarLabelHeight = 1f;

    /// <summary>The opponent that this car represents.</summary>
    public Opponent opponent = null!;

    /// <summary>The strength it has left.</summary>
    public BigNumber _gearScore;

    /// <summary>The share of its strength that it has left.</summary>
    public float progress;

    /// <summary>Seconds that the player has left to beat this boss.</summary>
    public float _timeLimit = 20f;

    /// <summary>Whether the car is beaten and rolling out.</summary>
    public bool lose;

    /// <summary>The speed that a beaten car loses in each second.</summary>
    public float loseSpeed = 20f;

    public Car carData = null!;
    public CarPool carPool = null!;

    public void StartLogic()
    {
        logicEnabled = true;
        carData.StartLogic();
        StartRoutine(Drive());
    }

    public void StopLogic()
    {
        StopAllRoutines();
        carData.StopLogic();
        logicEnabled = false;
    }

    /// <summary>
    /// Called when the opponent is beaten: pays the player, takes the car out of the queue and lets it roll out for some seconds.
    /// </summary>
    public void Lose(float time)
    {
        if (GameManager.gameModeEnum != GameModeEnum.Farming)
            PayGuild();
        List<OpponentController> opponents = OpponentsController.Instance.opponents;
        if (opponents.Count > 0)
            opponents.RemoveAt(0);
        GameManager.OpponentDefeted(opponent);
        lose = true;
        // Hide the label: the player has taken the place that it shows, and it would move across the nitro gauge.
        ShowLabel(false);
        OpponentsController.Instance.coasting.Add(this);
        StartRoutine(Coast(time));
    }

    /// <summary>Shows the place in the stage, counted down to the boss.</summary>
    public void SetPositionText(int position)
    {
        if (opponent.bonusOpponent)
            SetPositionIcon();
        else
            gearscoreText?.SetText((position + 1).ToString(CultureInfo.InvariantCulture));
    }

    public void SetPositionIcon() => gearscoreText?.SetIcon();

    /// <summary>Has no visible effect, because <see cref="RoadLabel"/> decides where the player sees the label.</summary>
    public void RefreshGearscorePosition()
    {
        if (gearscoreText == null)
            return;
        float height = opponent.bonusOpponent ? TruckLabelHeight : CarLabelHeight;
        gearscoreText.Transform.LocalPosition = MenuPanel.instance.isShow
            ? new(1.11f, height, -0.7f)
            : carBody!.LocalPosition + new System.Numerics.Vector3(-1.11f, height, -0.7f);
    }

    protected override void OnEnabled()
    {
        tr = Transform;
        if (Alive(carData))
            carData.Object.Active = true;
    }

    protected override void OnDisabled() => StopLogic();

    protected override void OnStep()
    {
        if (!logicEnabled || GameController.Instance.GameStop)
            return;
        desiredPosition = MoveForward(speed * TimeSmoother.instance.SmoothDeltaTime());
        if (lose)
            return;
        float distance = DistanceToPlayer;
        ShowLabel(distance < LabelDistance);
        if (carData.Object.Active != distance < ModelDistance)
            carData.Object.Active = distance < ModelDistance;
    }

    internal static void PayGuild()
    {
        if (GuildManager.MyGuildData is not { IsMember: true } guild)
            return;
        if (GuildManager.GetNextLvExp() != -1f)
            GuildManager.AddGuildExp(GuildManager.GetGuildMultiplier(guild) * GuildManager.OpponentRewardMultiplier, null);
        ProgressBarController.instance.PlayGuildCashAnimation();
        PlayerAmountController wallet = PlayerAmountController.Instance;
        BigNumber before = wallet.GuildAmount;
        wallet.GuildAmount += GuildManager.PointsFactor * GuildManager.OpponentRewardMultiplier;
        DailyChallengeController.CountGuildParts(before, wallet.GuildAmount);
    }

    public void ShowLabel(bool show)
    {
        if (gearscoreText == null || gearscoreText.Object.Active == show)
            return;
        gearscoreText.Object.Active = show;
        if (show)
            RefreshGearscorePosition();
    }

    private IEnumerator<Wait> Coast(float time)
    {
        while (time > 0f && speed > 0f)
        {
            float passed = TimeSmoother.instance.SmoothDeltaTime();
            speed -= loseSpeed * passed;
            time -= passed;
            yield return default;
        }
        RemoveCar();
    }

    private void RemoveCar()
    {
        OpponentsController.Instance.coasting.Remove(this);
        restrictedByTrophy = constrainTurn = false;
        GamePrefabHolder.instance.ReturnOpponentCar(this);
    }
}
