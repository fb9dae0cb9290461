using Engine;

/// <summary>The car models of the race: the player's, the traffic's, the bosses', and what burns behind them.</summary>
public sealed class CarHolder : Component
{
    /// <summary>The player's cars by their id.</summary>
    public Template<Car>[] carModels = [];

    /// <summary>The same for the garage, which no road bends.</summary>
    public Template<Car>[] carModelsGarage = [];
    public Template<Car>[] carTraffic = [];
    public Template<Car> cashCar = null!;

    /// <summary>The bosses' cars, still without their looks.</summary>
    public Template<Car>[] carBosses = [];
    public Color[] carColors = [];
    public Color[] neonColors = [];
    public Template<NitroPipeScript> nitroPipe = null!;
    public Template<Sprite> nitroGroundFlare = null!;
    public Template<Sprite> nitroVerticalFlare = null!;
    public Template<Sprite> nitroFXAroundCar = null!;

    public static CarHolder instance => World.Need<CarHolder>();

    /// <summary>A traffic model by chance.</summary>
    public Template<Car> GetCarModel() => carTraffic[OpponentCarContainer.Instance.GetCarModelIndex()];
}
