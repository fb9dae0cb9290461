using System;
using System.Text.Json;
using Engine;

/// <summary>The player's points and prizes in one event. They are part of the saved game.</summary>
public sealed class LiveOpsProgress
{
    private const string LastIdKey = "lastLiveOpsId";
    private const string SaveEnding = "save";

    private readonly LiveOpsConfig config;
    private readonly Saved<string> saved;

    /// <summary>
    /// The saved text that <see cref="data"/> was read from. If another account signs in, the saved text differs and is read again.
    /// </summary>
    private string? read;
    private LiveOpsSaveData data = new();

    public LiveOpsProgress(LiveOpsConfig config)
    {
        this.config = config;
        saved = new Saved<string>(config.UniqueId + SaveEnding, "");
    }

    public int Points => Data.progress;

    /// <summary>Points beyond the last prize.</summary>
    public int BonusPoints => Math.Max(Points - config.prizes[^1].points, 0);

    /// <summary>Bonus steps reached, paid or not.</summary>
    public int BonusSteps => BonusPoints / config.bonusStepPoints;

    public int BonusStepsToClaim => Math.Max(BonusSteps - Data.bonusRewardsClaimed, 0);

    public bool IsBonusFull => BonusSteps * config.bonusStepReward >= config.bonusMaxReward;

    private LiveOpsSaveData Data
    {
        get
        {
            string text = saved.Value;
            if (text != read)
                Load(text);
            // The game may run for days, and the daily limits start again with each day.
            data.Fit(config.prizes.Count, ServerClock.Local.DayOfYear);
            return data;
        }
    }

    /// <summary>Makes this the current event, and deletes the points of the one before it.</summary>
    public void TakeOver()
    {
        var last = new Saved<string>(LastIdKey, "");
        if (last.Value == config.UniqueId)
            return;
        if (last.Value.Length > 0)
            PlayerPrefsController.DeleteKey(last.Value + SaveEnding, deleteFromNewDictionary: true);
        last.Value = config.UniqueId;
        PlayerPrefsController.SaveAll();
    }

    /// <summary>The points that a source would bring now.</summary>
    public int PointsFor(LiveOpsTaskType source, int extraId) => source switch
    {
        LiveOpsTaskType.daily => Data.currentDailyLimit < config.dailyPrizeLimit ? config.pointsDaily : 0,
        LiveOpsTaskType.weekly => config.pointsWeekly,
        LiveOpsTaskType.bpPack => extraId >= 0 && extraId < config.pointsBpPacks.Count ? config.pointsBpPacks[extraId] : 0,
        LiveOpsTaskType.hardAd => Data.currentAdLimit < config.adPrizeLimit ? config.pointsHardAd : 0,
        LiveOpsTaskType.tournament => extraId >= 0 && extraId < config.tournaments.Count ? config.tournaments[extraId] : 0,
        _ => 0,
    };

    public void Add(LiveOpsTaskType source, int extraId)
    {
        int points = PointsFor(source, extraId);
        if (source == LiveOpsTaskType.hardAd)
            Data.currentAdLimit++;
        else if (source == LiveOpsTaskType.daily)
            Data.currentDailyLimit++;
        Add(points);
    }

    public void Add(int points)
    {
        Data.progress = (int)Math.Clamp((long)Data.progress + points, 0, config.MaxProgress);
        Save();
    }

    public bool IsClaimed(LiveOpsPrize prize) => Data.rewardClaimed[prize.id];

    public bool CanClaim(LiveOpsPrize prize) => !IsClaimed(prize) && Points >= prize.points;

    /// <summary>Marks the prize as claimed and pays it, in one write.</summary>
    public void Claim(LiveOpsPrize prize)
    {
        if (!CanClaim(prize))
            return;
        Data.rewardClaimed[prize.id] = true;
        Save();
        LiveOpsRewardsSO.ClaimReward(prize.prizeTypeEnum!.Value, prize.prizeAmount, prize.prizeSubId);
        PlayerPrefsController.SaveAll();
    }

    /// <summary>Pays all bonus steps that are reached and not claimed.</summary>
    public void ClaimBonus()
    {
        int steps = BonusStepsToClaim;
        if (steps == 0)
            return;
        Data.bonusRewardsClaimed += steps;
        Save();
        LiveOpsRewardsSO.ClaimReward(config.bonusStepTypeEnum!.Value, steps * config.bonusStepReward, config.bonusStepRewardSubId);
        PlayerPrefsController.SaveAll();
    }

    private void Load(string text)
    {
        data = new LiveOpsSaveData();
        try
        {
            if (text.Length > 0)
                data = JsonSerializer.Deserialize(text, LiveOpsJson.Default.LiveOpsSaveData) ?? data;
        }
        catch (JsonException e)
        {
            Log.Error("[LiveOps] The saved points can't be read", e);
        }
        read = text;
    }

    private void Save() => saved.Value = read = JsonSerializer.Serialize(data, LiveOpsJson.Default.LiveOpsSaveData);
}
