using System;
using Engine;

/// <summary>A thing of which the player has some number, saved at every change.</summary>
public sealed class Item
{
    public string name = "";
    public bool quantifiable;

    /// <summary>The new amount.</summary>
    public Action<int>? OnChange;

    /// <summary>No table names any yet.</summary>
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

    /// <summary>What the settings hold, or the amount that everybody begins with.</summary>
    internal void Load(int start) => held = Settings.GetInt(ItemsDataManager.KeyOf(name), start);
}
