using System.Collections;
using Engine;

/// <summary>Builds the endless road: its pieces, the scenery on them, and the sun above.</summary>
internal static class Road
{
    /// <summary>There are more pieces than places, so that there is always a free piece to choose.</summary>
    private const int Pieces = 10;
    private const int Places = 7;

    private static readonly Quality[] qualities = [Quality.High, Quality.Mid, Quality.Low];

    public static IEnumerator Build(TrackParts parts)
    {
        ModuleTrackController road = new SceneObject("Road").Add<ModuleTrackController>();
        RoadDresser dresser = road.Object.Add<RoadDresser>();
        road.player = new SceneObject("PlaceOfThePlayer").Transform;
        road.modules = new SceneObject[Pieces];
        road.spawnedModules = new Transform?[Places];
        for (int i = 0; i < Pieces; i++)
        {
            RoadPiece piece = RoadPiece.Create($"Piece{i}", i, road.Transform);
            TapRewardPlaceholder.AddTo(piece, i);
            road.modules[i] = piece.Object;
            yield return null;
        }
        dresser.stage = StagesDataController.LoadCurrentStageNumber;
        road.onSpawned = dresser.Dress;
        road.beforeStart = dresser.FirstLooks;
        road.settings = System.Array.ConvertAll(qualities, static quality => new BendSettings(quality, 1f, 1f));
        road.sun = new SceneObject("Sun");
        BossLooks.Prepare(StagesDataController.LoadCurrentStageNumber());
        parts.Road = road;
    }
}
