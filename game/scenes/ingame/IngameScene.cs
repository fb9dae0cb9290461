using System.Collections;
using Engine;

/// <summary>Everything on and over the road: race controller, cars, cameras and the whole interface.</summary>
internal static class IngameScene
{
    public static IEnumerator Build(Scene scene)
    {
        var parts = new IngameParts { Game = SceneObject.With<GameController>() };
        IEnumerator features = SceneFeatures.Build(
            parts,
            SceneSetup.Build,
            RaceRules.Build,
            CarModelsBuilder.Build,
            PlayerCar.Build,
            OpponentCars.Build,
            RaceCamera.Build,
            Showcases.Build,
            Hud.Build,
            Fades.Build,
            Menus.Build,
            RatingWindows.Build,
            Rewards.Build,
            AdsWiring.Build,
            Collectibles.Build,
            EcoMode.Build,
            RoadsideTrophy.Build,
            ShopWiring.Build,
            SkillsWiring.Build,
            CrewWiring.Build,
            GarageWiring.Build,
            CardsWiring.Build,
            GoalsWiring.Build,
            TournamentsWiring.Build,
            GuildsWiring.Build,
            FriendsWiring.Build,
            AccountsWiring.Build,
            TutorialsWiring.Build,
            RaceSounds.Build);
        while (features.MoveNext())
            yield return features.Current;
        // The race controller starts the game in its OnCreated, which must run last.
        scene.CreateLast(parts.Game);
    }
}
