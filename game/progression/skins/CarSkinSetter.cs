using Engine;

/// <summary>Puts a skin on a car that can wear some.</summary>
public sealed class CarSkinSetter : Component
{
    public int carId;
    public int currentSkin;

    /// <summary>Takes the paint job of that number.</summary>
    public void SetSkin(int skinId)
    {
        currentSkin = skinId;
        Object.Need<Car>().Paint(skinId);
    }

    /// <summary>Takes the skin that the player chose for this car.</summary>
    public void SetUsedSkin() => SetSkin(SkinsManager.GetCurrentSkin(carId));

    public int GetCurrentSkinId() => currentSkin;
}
