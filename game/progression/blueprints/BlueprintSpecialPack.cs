using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>A pack with blueprints of one car for sure, and some by chance; on sale for a while when that car is near its next step.</summary>
public sealed partial class BlueprintSpecialPack
{
    private const int Noon = 12;
    private const int TopTier = 4;

    /// <summary>Whose turn it is on Sundays, and the day on which it was; all packs share them.</summary>
    private static readonly Saved<int> sundayCarToShow = new("blueprintPacksundayCarToShow", 0);
    private static readonly Saved<int> dayOfYearCarShowed = new("dayOfYearCarShowed", 0);

    private Saved<DateTime>? ends;

    public required int id;
    public required BigNumber hardCost;
    public required int guaranteeBpId;
    public required int guaranteeBpAmount;
    public required int randomBpCount;
    public required float[] bpTierChances;
    public required TimeSpan activeTime;

    /// <summary>The car lacks at most so many when the pack comes up.</summary>
    public required int missingBlueprintsCondition;

    /// <summary>On sale. It can be switched on here; what ends it is <see cref="Deactivate"/>.</summary>
    public bool active
    {
        get => timeLeft > 0;
        set
        {
            if (value)
                SpecialPackActivated();
        }
    }

    /// <summary>Ticks.</summary>
    public long timeLeft => ServerClock.RanAhead(timeToDeactivate, activeTime) ? 0 : Math.Max(0, (timeToDeactivate - ServerClock.Now).Ticks);

    public DateTime EndsAt => timeToDeactivate;

    /// <summary>The car whose turn it is on Sundays; -1 without any.</summary>
    public static int carIdToShow => SundayCars() is { Count: > 0 } cars ? cars[SundayTurn % cars.Count] : -1;

    private DateTime timeToDeactivate
    {
        get => Ends.Value;
        set => Ends.Value = value;
    }

    private static int SundayTurn => Math.Max(sundayCarToShow.Value, 0);

    private Saved<DateTime> Ends => ends ??= new Saved<DateTime>("BlueprintSpecialPackTimer" + id.ToString(CultureInfo.InvariantCulture), default);

    public void SpecialPackActivated()
    {
        timeToDeactivate = ServerClock.Now + activeTime;
        PerkNotificationController.instance?.NotificationEvent();
    }

    public void Deactivate()
    {
        if (active)
            timeToDeactivate = ServerClock.Now;
    }

    /// <summary>Each step of a car brings the pack up only once for what is missing.</summary>
    public bool IsMissingBpConditionUsed() => PlayerPrefsController.GetBool(MissingKey, false);

    public void SetMissingBpConditionUsed() => PlayerPrefsController.SetBool(MissingKey, true);

    /// <summary>On Sundays from noon on, one car of the best tier is on offer, each week the next one.</summary>
    public bool CheckDayCondition()
    {
        DateTime now = ServerClock.Local;
        if (now.DayOfWeek != DayOfWeek.Sunday || now.Hour < Noon || now >= now.Date.AddHours(Noon) + activeTime || dayOfYearCarShowed.Value == now.DayOfYear)
            return false;
        if (carIdToShow != guaranteeBpId)
            return false;
        dayOfYearCarShowed.Value = now.DayOfYear;
        sundayCarToShow.Value = (SundayTurn + 1) % SundayCars().Count;
        SpecialPackActivated();
        timeToDeactivate = ServerClock.FromLocal(now.Date.AddHours(Noon)) + activeTime;
        return true;
    }

    /// <summary>Pays, and gives all at once; nothing happens without enough diamonds.</summary>
    public bool Buy()
    {
        if (!active || PlayerAmountController.Instance.PremiumAmount < hardCost)
            return false;
        PlayerAmountController.Instance.PremiumAmount -= hardCost;
        List<int> won = AddReward();
        CarBlueprintsController.ShowBox(0, won);
        return true;
    }

    /// <summary>1 to 4, by the pack's chances.</summary>
    public int RandomizeTier()
    {
        float at = Rng.Value;
        for (int i = 0; i < bpTierChances.Length; i++)
        {
            at -= bpTierChances[i];
            if (at < 0f)
                return i + 1;
        }
        return 1;
    }

    private List<int> AddReward()
    {
        Deactivate();
        int elsewhere = CarManager.Instance.AddBlueprints(guaranteeBpId, guaranteeBpAmount);
        var won = new List<int>();
        for (int i = 0; i < guaranteeBpAmount; i++)
            won.Add(elsewhere != 0 ? elsewhere : guaranteeBpId);
        for (int i = 0; i < randomBpCount; i++)
            won.Add(CarBlueprintsController.Instance.RandomBlueprintReward(RandomizeTier()));
        return won;
    }

    private string MissingKey => string.Create(CultureInfo.InvariantCulture, $"IsMissingBpConditionUsed{guaranteeBpId}{CarManager.Instance.StarsUnlocked(guaranteeBpId)}");

    /// <summary>The best ones that can still use what is in their pack.</summary>
    private static List<int> SundayCars()
    {
        var cars = new List<int>();
        foreach (CarData? car in CarContainer.Instance.GetCars())
        {
            if (car is { carTier: TopTier, duplicatedBluprintsRequired: 0 } && CarContainer.Instance.GetMaxBlueprints(car.id) > 0)
                cars.Add(car.id);
        }
        return cars;
    }
}
