using Quorvi.PlayFabPhotonPlugin;
using static Engine.Life;

/// <summary>What windows, menus and videos need from the race.</summary>
public sealed partial class GameController
{
    /// <summary>Another device saved a game of this player: ask which one to keep.</summary>
    public void OnPlayerPrefstDifferentDevices(PlayerPrefsData playerPrefsData) =>
        Doorbell.Ring(Visitor.SavedGame, () => GUIController.instance.playerPrefsConflictPopup?.Show(playerPrefsData), static () => PlayfabManager.Instance.IsAsking);

    /// <summary>Publishes the player's name, best stage and car for their friends.</summary>
    public void UpdateFirebaseUserData() => FirebaseDynamicLinksHelper.UpdateCurrentUserData(FirebaseUserData.OfPlayer());

    public void ActivateSkill(int id) => skills[id].Run();

    public void ActivateSkillFromAd(int id) => skills[id].AdRun();

    public void ActivateSkillFromTapReward(int id) => skills[id].TapRewardRun();

    /// <summary>Starts the checks behind the badges of the menus.</summary>
    public void StartIngameNotifications()
    {
        foreach (IngameNotificationController badge in ingameNotificationControllers)
        {
            if (Alive(badge))
                badge.StartNotifications();
        }
    }

    public void ForceSetIngameNotifications()
    {
        foreach (IngameNotificationController badge in ingameNotificationControllers)
        {
            if (Alive(badge))
                badge.ForceSetNotification();
        }
    }

    /// <summary>Moves the opponents' label objects. This changes nothing on the screen, because <see cref="RoadLabel"/> places the texts.</summary>
    public void RefreshOpponentGearscorePosition()
    {
        if (currentOpponent is { opponent.IsBoss: true })
        {
            currentOpponent.RefreshGearscorePosition();
            return;
        }
        foreach (OpponentController car in OpponentsController.Instance.opponents)
        {
            if (car.gearscoreText is not { Object.Active: true })
                break;
            car.RefreshGearscorePosition();
        }
    }
}
