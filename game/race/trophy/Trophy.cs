using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Quorvi;

/// <summary>The trophy: a vehicle that carries a cup. The player can catch the cup until the trophy falls behind.</summary>
public sealed class Trophy : MoveObjectController
{
    /// <summary>Between two appearances, it is moved this far back.</summary>
    private const float ParkedBehind = 10000f;

    /// <summary>Once the end of the row of arrows is this far behind the car, the trophy counts as overtaken.</summary>
    private const float Overtaken = 10f;

    /// <summary>The least distance from the trophy's lane to the middle of the left outer lane.</summary>
    private const float LeftEdge = 1.5f;

    /// <summary>The least distance from the trophy's lane to the middle of the right outer lane.</summary>
    private const float RightEdge = 1f;

    /// <summary>A car that is nearer than this to the trophy's lane counts as in the lane.</summary>
    private const float SameLane = 1f;

    /// <summary>Seconds until the next look into the table, if it has no row for this time of the session yet.</summary>
    private const float AskAgain = 1f;

    /// <summary>Whether the trophy is on the road.</summary>
    public static bool isActivated;

    public bool hide = true;

    /// <summary>Its lane: the distance from the middle of the road.</summary>
    public float roadOffset;
    public Transform avatar = null!;

    /// <summary>From the first arrow on the road to the cup.</summary>
    public float length = 34f;

    /// <summary>How far ahead it appears.</summary>
    public float spawnDistance = 95f;

    /// <summary>How much slower than the player it drives, in metres a second.</summary>
    public float slower = 9f;

    /// <summary>Whether the player has swiped to catch it.</summary>
    public bool activated;
    public TrophyAnims trophyFX = null!;
    public OvertakeSystem overtake = null!;

    private bool canShow;

    public static Trophy? instance => World.One<Trophy>();

    /// <summary>Null while the race is being loaded again.</summary>
    private static PlayerCarController? Player => World.One<PlayerCarController>();

    public bool PokeLine(float offset) => MathF.Abs(offset - roadOffset) < SameLane;

    /// <summary>Whether a car at this position has overtaken it. If so, the cup bursts.</summary>
    public bool PokeEndPoint(Vector3 pos)
    {
        if (hide || trophyFX.box.Position.Z - pos.Z > -Overtaken)
            return false;
        trophyFX.Burst();
        return true;
    }

    /// <summary>How far a car at this position is from the trophy and its arrows; 0 beside them.</summary>
    public float GetDistance(Vector3 pos)
    {
        Vector3 start = Transform.Position;
        if (Vector3.Distance(pos, start + new Vector3(0f, 0f, length / 2f)) <= length / 2f)
            return 0f;
        return MathF.Min(MathF.Abs(start.Z - pos.Z), Vector3.Distance(pos, start + new Vector3(0f, 0f, length)));
    }

    public float GetDistanceFromStart(Vector3 pos) => Transform.Position.Z - pos.Z;

    /// <summary>How far beside the trophy's lane the player drives before they swipe.</summary>
    public float GetHelpLaneOffset() => overtake.GetRightRoadPos() - roadOffset;

    public Vector3 GetRoadPosition() => avatar.LocalPosition;

    public Vector3 GetStartPosition() => Transform.Position;

    public bool CheckIfInsideRestrictedZone(float posX, float leftSpaceLeft, float rightSpaceLeft) =>
        overtake.CheckIfInsideRestrictedZone(posX, leftSpaceLeft, rightSpaceLeft);

    public Vector2 GetRestrictedZone(float leftSpaceLeft, float rightSpaceLeft) => overtake.GetRestrictedZone(leftSpaceLeft, rightSpaceLeft);

    /// <summary>Places it ahead of the player, unless its lane would be too near the edge of the road.</summary>
    public void Show()
    {
        if (Player is not { } player)
            return;
        float targetX = player.GetTargetX();
        PlayerCarController.DriveStatus drive = player.driveStatus;
        CarSpawner.instance.ResetPos();
        CarSpawner.instance.MoveSpawner(spawnDistance);
        Transform.Position = CarSpawner.instance.Transform.Position;
        Transform.Rotation = CarSpawner.instance.Transform.Rotation;
        float place = player.GetTrophyPosition();
        if (!IsOnRoad(place))
        {
            player.SetTargetX(targetX);
            player.driveStatus = drive;
            Park();
            return;
        }
        roadOffset = place;
        avatar.LocalPosition = new Vector3(place, 0f, 0f);
        hide = activated = false;
        isActivated = true;
        avatar.Object.Active = true;
        trophyFX.StartArrowAnim();
        // No opponent may drive through it.
        foreach (OpponentController car in OpponentsController.Instance.opponents)
            car.RestrictTrophyArea();
    }

    /// <summary>Removes it from the road. Pays if the player has caught it, but not during a lesson.</summary>
    public void Hide(bool isCollected)
    {
        if (hide)
            return;
        PutAway();
        GUIController.instance.HideUpSwipeInfo();
        if (TutorialController.IsRunning)
            return;
        if (isCollected)
        {
            ProgressBarController.instance.WinFrom(Player?.carBody?.Position);
            Pay();
        }
        PlayerDataController.trophyCount.Value++;
    }

    /// <summary>Removes it without paying, also when the race is loaded again.</summary>
    public void PutAway()
    {
        Park();
        hide = true;
        isActivated = false;
        avatar.Object.Active = false;
        trophyFX.StopAnimation();
        // While the race is being built, there are no opponents yet.
        if (World.One<OpponentsController>() is not { opponents: var cars })
            return;
        // The car in front stays in its lane, because the player is already on the way past it.
        for (int i = 1; i < cars.Count; i++)
            cars[i].ReleaseTrophyArea();
    }

    protected override void OnCreated() => Object.Survive();

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        canShow = MayShow();
        avatar.Object.Active = false;
        while (true)
        {
            (float min, float max) = TrophyController.Instance.GetMinMaxTime();
            if (max <= 0f)
            {
                yield return new WaitForSeconds(AskAgain);
                continue;
            }
            yield return new WaitForSeconds(Rng.Range(min, max));
            while (!GameController.IsStartOver || IsBossNear()
                || (TaskTutorialController.newTutorialEnabled && !TaskTutorialController.tutorialDoubleCashActivated))
                yield return default;
            canShow = MayShow();
            if (canShow)
                Show();
        }
    }

    protected override void OnStep()
    {
        if (hide || Player is not { } player)
            return;
        Move((player.speed - slower) * TimeSmoother.instance.SmoothDeltaTime());
        if (player.driveStatus is PlayerCarController.DriveStatus.MoveToTrophyLane or PlayerCarController.DriveStatus.OnTrophy)
            trophyFX.Follow(player);
    }

    /// <summary>Whether a boss comes before the player can reach the trophy. Bosses make it disappear.</summary>
    private bool IsBossNear()
    {
        float needed = (spawnDistance + length) / slower;
        float left = 0f;
        foreach (OpponentController car in OpponentsController.Instance.opponents)
        {
            if (left > needed)
                break;
            if (car.opponent.IsBoss)
                return true;
            left += (float)(car._gearScore / PlayerGearScoreController.GetTotalGearScoreClamped(car.opponent.gearScore));
        }
        return false;
    }

    private static bool IsOnRoad(float offset)
    {
        float half = TrackController.instance.GetMaxOffset();
        return offset >= LeftEdge - half && offset <= half - RightEdge;
    }

    private static bool MayShow() => TutorialController.GetCardTutorialFinish() && !TutorialController.IsRunning && !Pvp.IsActive;

    /// <summary>Offers a reward for a video if there is one to watch. Otherwise, gives an ordinary reward at once.</summary>
    private static void Pay()
    {
        AdRewardController.CheckSwipeCooldown();
        if (AdManager.Instance.IsRewardedVideoReady() && ConnectivityManager.Instance.IsInternetConnected() && AdRewardController.AreSwipeAdsLeft)
        {
            AdRewardController.isSwipeAd = true;
            GUIController.instance.ShowAdPopup();
            // The trophy is caught, whatever becomes of the video.
            DailyChallengeController.AddProgress(ChallengeType.swipe_collectible, 1);
        }
        else
        {
            AdRewardController.Instance.NormalReward();
        }
    }

    private void Park() => Transform.Position -= new Vector3(0f, 0f, ParkedBehind);
}
