using System;

/// <summary>A place for one chest. A chest takes some time to open, and won duels shorten that time.</summary>
public sealed class ChestController(int number)
{
    public const int OpeningSeconds = 21;

    private readonly Saved<int> type = new("chestType" + number, (int)ChestTypes.None);
    private readonly Saved<bool> openingStarted = new("openingStarted" + number, false);
    private readonly Saved<DateTime?> chestOpenTime = new("chestOpenTime" + number, null);
    private readonly Saved<int> addedTime = new("addedTime" + number, 0);

    public ChestTypes Type => (ChestTypes)type.Value;

    public bool IsOpening => openingStarted.Value && SecondsLeft > 0d;

    public bool IsReady => openingStarted.Value && SecondsLeft <= 0d;

    /// <summary>The seconds until the chest is open; 0 if no end is saved.</summary>
    public double SecondsLeft =>
        chestOpenTime.Value is { } end ? double.Max(0d, (end - ServerClock.Now).TotalSeconds - addedTime.Value) : 0d;

    public void AddChest(ChestTypes chest) => type.Value = (int)chest;

    public void AddProgress(int seconds)
    {
        if (IsOpening)
            addedTime.Value += seconds;
    }

    /// <summary>Starts to open a chest, or empties the place of an open one.</summary>
    public void TryOpenChest()
    {
        if (IsReady)
            ResetChest();
        else if (Type != ChestTypes.None && !IsOpening)
            StartChestOpening(OpeningSeconds);
    }

    public void StartChestOpening(int seconds)
    {
        chestOpenTime.Value = ServerClock.Now.AddSeconds(seconds);
        openingStarted.Value = true;
    }

    /// <summary>Empties the place.</summary>
    public void ResetChest()
    {
        AddChest(ChestTypes.None);
        openingStarted.Value = false;
        chestOpenTime.Value = null;
        addedTime.Value = 0;
    }
}
