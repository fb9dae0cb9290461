using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Quorvi;

/// <summary>The player's car. It steers by itself past the opponent in front, and to the trophy after a swipe.</summary>
public sealed partial class PlayerCarController : CarController
{
    /// <summary>After a trophy, the car only steers to the first opponent again if beating it takes more seconds than this.</summary>
    private const float LeastTime = 2f;

    /// <summary>The opponent must also be more metres ahead than this, unless it is a boss.</summary>
    private const float LeastDistance = 25f;

    public Car car = null!;
    public CarSkinSetter? carSkinSetter;

    /// <summary>The most seconds for a change to the lane beside the opponent, so that the opponent is soon in the picture.</summary>
    private const float LongestApproach = 5f;
    private const float QuickApproach = 2.5f;

    /// <summary>The speed lines beside the road.</summary>
    public SceneObject? FastFX;
    public Camera mainCamera = null!;
    public OpponentController? currentOpponent;

    /// <summary>The point beside the opponent that the car steers to.</summary>
    public Transform? target;
    public float staticTargetX;
    public float timeToDefeatOpponent;

    private bool labelHidden;

    /// <summary>Seconds since the car began to steer to the point beside the opponent.</summary>
    private float approached;
    private float approachSeconds = LongestApproach;

    /// <summary>What the car is steering to.</summary>
    public enum DriveStatus
    {
        None,
        GoToOpponent,
        DriveStraight,
        MoveTowardsTrophySide,
        DriveSideToTrophy,
        MoveToTrophyLane,
        OnTrophy,
        WaitForNewOpponent,
    }

    public static PlayerCarController instance => World.Need<PlayerCarController>();

    public DriveStatus driveStatus { get; set; }

    public float GetTargetX() => staticTargetX;

    public void SetTargetX(float x) => staticTargetX = x;

    /// <summary>Shows another car. Its colour comes from the skin, not from <paramref name="color"/>.</summary>
    public void SpawnCar(Color color, int index) => SetCarModel(index);

    public void SetCarModel(int index)
    {
        if (Life.Alive(car))
            car.Object.Destroy();
        Template<Car> model = CarHolder.instance.OfPlayer(index);
        car = model.Create(carParent);
        car.Transform.LocalPosition = Vector3.Zero;
        carSkinSetter = car.Get<CarSkinSetter>();
        carSkinSetter?.SetUsedSkin();
        car.Enabled = true;
        body = car.body;
        carBody = car.Transform;
        roadOffset = carParent!.Position.X;
        car.InstantiateNitroElements();
        // If a skill's fire was burning on the previous car, it also burns on this one.
        car.SetNitroActive(SkillsManager.IsRunning(SkillID.Skill_1), skillNitroColor);
        car.StartLogic();
        nitroParticlesActive = false;
        CarEngineController.instance.eventName = CarShapes.Get(model.Name).Engine;
    }

    /// <summary>Steers to the next opponent, unless the car is on its way to the trophy.</summary>
    public void TrackNewOpponent(OpponentController opponent, float timeToDefeat)
    {
        currentOpponent = opponent;
        if (driveStatus is DriveStatus.DriveSideToTrophy or DriveStatus.MoveToTrophyLane or DriveStatus.OnTrophy)
        {
            opponent.RestrictTrophyArea();
            return;
        }
        if (driveStatus == DriveStatus.MoveTowardsTrophySide)
        {
            driveStatus = DriveStatus.DriveSideToTrophy;
            opponent.RestrictTrophyArea();
            return;
        }
        CalculateRotation(0f);
        timeToDefeatOpponent = timeToDefeat;
        opponent.DisableTurn();
        float from = carBodyX;
        target = opponent.GetTargetPosition(timeToDefeat, from);
        turnValues = new Vector3(from, turnValues.Y, GetDistanceTo(opponent.tr));
        if (target == null)
        {
            driveStatus = DriveStatus.DriveStraight;
            staticTargetX = from;
            return;
        }
        driveStatus = DriveStatus.GoToOpponent;
        staticTargetX = target.Position.X;
        approached = 0f;
        approachSeconds = LongestApproach;
        rotPower = (staticTargetX - from) / MathF.Min(timeToDefeat, LongestApproach);
    }

    /// <summary>Widens the range of lanes that an opponent must avoid, so that it includes this car's lane.</summary>
    public Vector2 GrowRestriction(Vector2 zone) => new(
        MathF.Min(zone.X, overtakeSystem.GetLeftRoadPos()),
        MathF.Max(zone.Y, overtakeSystem.GetRightRoadPos()));

    public void RefreshGearScore(BigNumber gs) => gearscoreText?.SetDesiredNumber(gs);

    protected override void OnCreated()
    {
        if (instance != this)
        {
            Destroy();
            return;
        }
        tr = Transform;
        nitroParticlesActive = false;
        PlayerGearScoreController.OnTotalGearScoreChanged += RefreshGearScore;
    }

    protected override void OnStart()
    {
        var sources = new List<SoundSource>();
        Object.CollectInChildren(sources, includeInactive: true);
        foreach (SoundSource source in sources)
            source.Group = GameController.Instance.carMixerGroup;
        if (gearscoreText == null)
            return;
        gearscoreText.Transform.LocalPosition = new Vector3(0f, 0.7f, -2f);
        gearscoreText.SetPrefix("PR ");
    }

    protected override void OnDestroyed() => PlayerGearScoreController.OnTotalGearScoreChanged -= RefreshGearScore;

    protected override void OnStep()
    {
        desiredPosition = MoveForward(speed * TimeSmoother.instance.SmoothDeltaTime());
        if (unlockTraffic && driveStatus == DriveStatus.OnTrophy)
        {
            driveStatus = DriveStatus.WaitForNewOpponent;
            unlockTraffic = false;
            RestartTracking();
        }
        Steer();
        bool critical = NitroPanel.instance.nitroCritAmount > 0f;
        if (FastFX != null && FastFX.Active != critical)
            FastFX.Active = critical;
        CriticalShake.instance.ShakeScreen(critical);
        tr.LocalPosition = desiredPosition;
        if (carParent != null)
            carParent.Position = carParent.Position with { X = roadOffset };
        TrophyPopups();
        HideTrophy();
        ActiveNitroParticles(critical);
        ShowLabel();
    }

    /// <summary>The position of the car's model across the road.</summary>
    private float carBodyX => carParent!.Position.X;

    private void Steer()
    {
        switch (driveStatus)
        {
            case DriveStatus.MoveToTrophyLane:
                MoveToTrophyLane();
                break;
            case DriveStatus.MoveTowardsTrophySide:
                MoveTowardsTrophySide();
                break;
            case DriveStatus.GoToOpponent:
                GoToOpponent();
                break;
        }
    }

    private void GoToOpponent()
    {
        if (!Life.Alive(target))
            return;
        approached += TimeSmoother.instance.SmoothDeltaTime();
        float way = turnValues.Z > 0f ? GetDistanceTo(target) / turnValues.Z : 1f;
        Glide(MathF.Min(way, MathF.Max(1f - (approached / approachSeconds), 0f)));
    }

    /// <summary>Places the car between its old and its new lane. The time runs from 1 at the start down to 0.</summary>
    private void Glide(float time)
    {
        float share = Math.Clamp(moveCurve.Evaluate(time), 0f, 1f);
        roadOffset = turnValues.X + ((staticTargetX - turnValues.X) * share);
        CalculateRotation(time);
    }

    /// <summary>Steers to the first car of the queue again, if there is enough time and distance.</summary>
    private void RestartTracking()
    {
        if (OpponentsController.Instance.opponents is not [{ } first, ..])
            return;
        BigNumber strength = PlayerGearScoreController.GetTotalGearScoreClamped(first.opponent.gearScore);
        if (strength <= 0)
            return;
        float time = (float)(first._gearScore / strength);
        if (time > LeastTime && GetDistanceTo(first.tr) > LeastDistance)
            TrackNewOpponent(first, time);
        else if (first.opponent.IsBoss && time > LeastTime)
            DrawUpTo(first);
    }

    /// <summary>Moves the car to the nearer side of a boss that is already close, so that the whole boss is in the picture.</summary>
    private void DrawUpTo(OpponentController boss)
    {
        float from = carBodyX;
        boss.DisableTurn();
        target = from < boss.GetRoadPosition().X ? boss.overtakeSystem.GetLeftPoint() : boss.overtakeSystem.GetRightPoint();
        staticTargetX = target.Position.X;
        // This lane change depends only on time, not on the distance to the opponent.
        turnValues = new Vector3(from, turnValues.Y, 0f);
        approached = 0f;
        approachSeconds = QuickApproach;
        rotPower = (staticTargetX - from) / QuickApproach;
        driveStatus = DriveStatus.GoToOpponent;
    }

    private void ShowLabel()
    {
        bool hidden = MenuPanel.instance.isShow;
        if (hidden == labelHidden)
            return;
        labelHidden = hidden;
        gearscoreText?.Object.Active = !hidden;
    }
}
