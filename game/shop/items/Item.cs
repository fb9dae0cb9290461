using System;
using Engine;

/// <summary>A kind of thing that the player can own, with the amount that they have. Every change is saved.</summary>
public sealed class Item
{
    public string name = "";
    public bool quantifiable;

    /// <summary>Called after each change, with the new amount.</summary>
    public Action<int>? OnChange;

    /// <summary>Always empty so far: no table sets a category yet.</summary>
    public string category = "";

    private int held;

    public int amount
    {
        get => held;
        set
        {
            held = value;
            ItemsDataManager.SaveItemAmount(this);
            OnChange?.Invoke(value);
        }
    }

    /// <summary>Loads the saved amount. A new player gets the starting amount.</summary>
    internal void Load(int start) => held = Settings.GetInt(ItemsDataManager.KeyOf(name), start);
}
