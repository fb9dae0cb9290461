using System;
using Engine;

/// <summary>The templates of all cars in the race (player, traffic, bosses) and of the nitro's fire.</summary>
public sealed class CarHolder : Component
{
    /// <summary>The player's cars by their id.</summary>
    public Template<Car>[] carModels = [];

    /// <summary>The player's cars for menus such as the garage. Cars on the road are drawn bent, to follow its curves; these aren't.</summary>
    public Template<Car>[] carModelsGarage = [];
    public Template<Car>[] carTraffic = [];
    public Template<Car> cashCar = null!;

    /// <summary>The bosses' cars. Their looks are built later, shortly before the boss's stage.</summary>
    public Template<Car>[] carBosses = [];
    public Color[] carColors = [];
    public Color[] neonColors = [];
    public Template<NitroPipeScript> nitroPipe = null!;
    public Template<Sprite> nitroGroundFlare = null!;
    public Template<Sprite> nitroVerticalFlare = null!;
    public Template<Sprite> nitroFXAroundCar = null!;

    public static CarHolder instance => World.Need<CarHolder>();

    /// <summary>
    /// The player's car with this id. If it has no shape, because a table of a newer version has reached this one, the last car stands in.
    /// </summary>
    public Template<Car> OfPlayer(int id) => carModels[Math.Clamp(id, 0, carModels.Length - 1)];

    /// <summary>Like <see cref="OfPlayer"/>, for menus.</summary>
    public Template<Car> InGarage(int id) => carModelsGarage[Math.Clamp(id, 0, carModelsGarage.Length - 1)];

    /// <summary>A random model of the traffic.</summary>
    public Template<Car> GetCarModel() => carTraffic[OpponentCarContainer.Instance.GetCarModelIndex()];
}
