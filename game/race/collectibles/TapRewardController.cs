using System;
using System.Numerics;
using Engine;

/// <summary>Lets collectibles appear beside the road, and finds out which one the player taps.</summary>
public sealed partial class TapRewardController : Component
{
    /// <summary>A collectible can be tapped if it is less than this many metres ahead of the player's car.</summary>
    private const float Reach = 120f;

    public float TimeToDeactivatePlaceholder = 10f;
    public float TimeToSpawnReward = 5f;
    public float instantRewardChance = 80f;
    public float DoubleCashTimeToAdd = 60f;
    public float AdDoubleCashTimeToAdd = 180f;
    public int InstantDiamondsBonus = 1;
    public float UpgradeCostDecreaseTime = 5f;
    public float MoreCollectorPointsTime = 5f;
    public int CollectorMultiplier = 2;
    public float CostsBonusMultiplier = 0.1f;
    public float RewardTimer = 25f;
    public float minTimeToSpawnReward;
    public float maxTimeToSpawnReward;

    public TapReward[] TapRewards = [];
    public TapRewardPlaceholder[] TapRewardPlaceholders = [];

    private bool tapRewardsOn;
    private bool isInstant;
    private float spawnRewardCounter;

    public static TapRewardController? instance => World.One<TapRewardController>();

    private static bool IsWelcome =>
        GameController.IsStartOver
        && (!TaskTutorialController.newTutorialEnabled || TaskTutorialController.tutorialDoubleCashActivated)
        && TutorialController.tutorialFinished;

    /// <summary>Shows one more collectible beside the road. If all are there already, shows the gift at the edge of the screen.</summary>
    public void RandomRewardObject()
    {
        // The gift is the last of the TapRewards, and its IsActive is always false.
        foreach (TapReward reward in TapRewards)
        {
            if (reward.IsActive)
                continue;
            reward.SetActive(FreePlace() ?? Transform, true);
            return;
        }
    }

    /// <summary>Gives the prize of a collectible, only once.</summary>
    public void Collect(TapReward reward)
    {
        if (reward.IsTapped)
            return;
        ProgressBarController.instance.WinFrom(reward.isUIreward ? null : reward.Transform.Position + new Vector3(0f, 3f, 0f));
        ShowReward();
        reward.Tap();
    }

    protected override void OnStart()
    {
        TapRewardContainer table = TapRewardContainer.Instance;
        instantRewardChance = table.InstantRewardChance;
        DoubleCashTimeToAdd = table.InstantDoubleCashTimeToAdd;
        AdDoubleCashTimeToAdd = table.AdDoubleCashTimeToAdd;
        InstantDiamondsBonus = table.InstantDiamondBonus;
        UpgradeCostDecreaseTime = table.UpgradeCostDecreaseTime;
        MoreCollectorPointsTime = table.MoreCollectorPointsTime;
        CollectorMultiplier = table.CollectorMultiplier;
        CostsBonusMultiplier = table.CostsBonusMultiplier;
        RewardTimer = table.RewardTimer;
        minTimeToSpawnReward = table.minTimeToSpawnReward;
        maxTimeToSpawnReward = table.maxTimeToSpawnReward;
        TimeToSpawnReward = Rng.Range(minTimeToSpawnReward, maxTimeToSpawnReward);
        isInstant = RemoteConfig.GetBoolean("tapRewardsInstant");
        tapRewardsOn = RemoteConfig.GetBoolean("tapRewardsOn");
        TapRewardPlaceholders = [.. World.All<TapRewardPlaceholder>()];
    }

    protected override void OnStep()
    {
        if (!tapRewardsOn || !IsWelcome)
            return;
        if (TimeToSpawnReward < spawnRewardCounter)
        {
            TimeToSpawnReward = Rng.Range(minTimeToSpawnReward, maxTimeToSpawnReward);
            spawnRewardCounter = 0f;
            RandomRewardObject();
        }
        else
        {
            spawnRewardCounter += Time.deltaTime;
        }
        CheckTap();
    }

    /// <summary>A random place that is free; null if there is none.</summary>
    private Transform? FreePlace()
    {
        int free = 0;
        foreach (TapRewardPlaceholder place in TapRewardPlaceholders)
            free += place.IsFree ? 1 : 0;
        if (free == 0)
            return null;
        int drawn = Rng.Range(0, free);
        return Array.Find(TapRewardPlaceholders, place => place.IsFree && drawn-- == 0)!.Transform;
    }

    private void CheckTap()
    {
        if (Input.TouchCount == 0 || !GUIController.instance.IsBackQueueEmpty())
            return;
        PlayerCarController player = PlayerCarController.instance;
        // The player may be looking through another camera, which flies between the menu's view and the race's.
        Camera camera = MainCam.GetCamera() ?? player.mainCamera;
        for (int i = 0; i < Input.TouchCount; i++)
        {
            Ray ray = camera.ScreenRay(Input.GetTouch(i).Position);
            if (Boxes.Cast(ray.Origin, ray.Direction, camera.Far, out RayHit hit, 1 << TapReward.Layer)
                && hit.Box.Object.Tag == TapReward.Tag
                && hit.Box.Transform.Position.Z - player.carBody!.Position.Z < Reach
                && hit.Box.Object.Get<TapReward>() is { } reward)
                Collect(reward);
        }
    }
}
