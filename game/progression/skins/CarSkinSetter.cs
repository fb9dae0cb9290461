using Engine;

/// <summary>Paints a car with one of its skins.</summary>
public sealed class CarSkinSetter : Component
{
    public int carId;
    public int currentSkin;

    /// <summary>Paints the car with the skin of this number.</summary>
    public void SetSkin(int skinId)
    {
        currentSkin = skinId;
        Object.Need<Car>().Paint(skinId);
    }

    /// <summary>Paints the car with the skin that the player chose for it.</summary>
    public void SetUsedSkin() => SetSkin(SkinsManager.GetCurrentSkin(carId));

    public int GetCurrentSkinId() => currentSkin;
}
