using System;
using System.Collections.Generic;

/// <summary>The boosts that the player has in store; none can be kept yet.</summary>
public sealed class PerkManager
{
    private static PerkManager? instance;

    public static PerkManager Instance => instance ??= new PerkManager();

    public event Action? AddPerkAction
    {
        add { }
        remove { }
    }

    /// <summary>How many there are of each kind that can be kept: cash cases, nitro charges and car keys.</summary>
    public IReadOnlyDictionary<PerkType, int> Perks { get; } = new Dictionary<PerkType, int>();

    public int GetCount(PerkType type) => 0;

    public void Load()
    {
    }

    public void Add(PerkType type, int value)
    {
    }

    /// <summary>Spends one, if there is one, and pays what it gives.</summary>
    public void Use(PerkType type)
    {
    }
}
