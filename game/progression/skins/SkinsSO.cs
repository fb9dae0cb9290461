using System;
using System.Collections.Generic;

/// <summary>The shapes of the player's cars, and a small picture of each car in each paint.</summary>
public sealed class SkinsSO
{
    private static SkinsSO? instance;

    private readonly CarShape[] cars = CarShapes.Of("player");
    private readonly Dictionary<(int Car, int Skin), CarPicture> pictures = [];

    private SkinsSO()
    {
    }

    public static SkinsSO Instance => instance ??= new SkinsSO();

    /// <summary>The shape of a car. As in <see cref="CarHolder.OfPlayer"/>, the last car stands in for one that this version can't draw.</summary>
    public CarShape GetSkin(int carId) => cars[Math.Clamp(carId, 0, cars.Length - 1)];

    /// <summary>The picture of a car in a skin. After the last skin, the numbers begin again with the first.</summary>
    public CarPicture GetCarSprite(int carId, int skinId)
    {
        CarShape shape = GetSkin(carId);
        int paint = int.Max(skinId, 0) % shape.Paints.Length;
        if (!pictures.TryGetValue((carId, paint), out CarPicture? picture))
            pictures[(carId, paint)] = picture = new CarPicture(shape, paint);
        return picture;
    }

    public int GetSkinsCount(int carId) => GetSkin(carId).Paints.Length;
}
