using System;
using System.Collections.Generic;

/// <summary>The boosts that the player has and can use later.</summary>
public sealed class PerkManager
{
    private static readonly PerkType[] kept = [PerkType.Soft, PerkType.CriticalNitro, PerkType.CarChange];

    private static PerkManager? instance;

    private readonly Dictionary<PerkType, int> perks = [];

    private PerkManager()
    {
        Load();
        PlayerPrefsController.Replaced += Load;
    }

    /// <summary>Raised after boosts were added.</summary>
    public event Action? AddPerkAction;

    public static PerkManager Instance => instance ??= new PerkManager();

    /// <summary>How many there are of each kind that can be kept: cash cases, nitro charges and car keys.</summary>
    public IReadOnlyDictionary<PerkType, int> Perks => perks;

    /// <summary>For listeners of <see cref="AddPerkAction"/>: the kind of the boosts that were added.</summary>
    public PerkType LastAdded { get; private set; }

    public int GetCount(PerkType type) => perks.GetValueOrDefault(type);

    public void Load()
    {
        perks.Clear();
        foreach (PerkType type in kept)
            perks.Add(type, Stored(type).Value);
    }

    public void Save()
    {
        foreach ((PerkType type, int count) in perks)
            Stored(type).Value = count;
    }

    /// <summary>Adds boosts. Does nothing for kinds that can't be kept, such as <see cref="PerkType.RandomBlueprint"/>.</summary>
    public void Add(PerkType type, int value)
    {
        if (!perks.TryGetValue(type, out int count))
            return;
        perks[type] = count + value;
        Save();
        LastAdded = type;
        AddPerkAction?.Invoke();
    }

    /// <summary>Spends a boost, if the player has one of this kind, and pays its reward.</summary>
    public void Use(PerkType type)
    {
        if (GetCount(type) < 1)
            return;
        perks[type]--;
        PerkReward(type);
        Save();
        if (type == PerkType.Soft)
            DailyChallengeController.AddProgress(ChallengeType.cash_case, 1);
    }

    public void PerkReward(PerkType type) => PerkRewards.Reward(type);

    private static Saved<int> Stored(PerkType type) => new("Perk" + type, 0);
}
