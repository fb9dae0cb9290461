using System;
using System.Globalization;

/// <summary>What is saved of one car.</summary>
public sealed class OwnedCar
{
    private readonly Saved<int> blueprints;
    private readonly Saved<bool> isUnlocked;
    private readonly Saved<int> stars;

    /// <summary>Ids begin at 1, because every player has car 0. Two of the saved keys use the id minus 1.</summary>
    public OwnedCar(int id)
    {
        string place = (id - 1).ToString(CultureInfo.InvariantCulture);
        blueprints = new Saved<int>("CarBlueprints" + place, 0);
        isUnlocked = new Saved<bool>("CarLockStatus" + place, false);
        stars = new Saved<int>(string.Create(CultureInfo.InvariantCulture, $"starsUnlocked_{id}"), 0);
    }

    public int Blueprints
    {
        get => blueprints.Value;
        set => blueprints.Value = Math.Max(value, 0);
    }

    public bool IsUnlocked
    {
        get => isUnlocked.Value;
        set => isUnlocked.Value = value;
    }

    public int Stars
    {
        get => stars.Value;
        set => stars.Value = value;
    }
}
