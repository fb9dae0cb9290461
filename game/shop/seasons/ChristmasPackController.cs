using Engine;

/// <summary>The windows of the seasonal packs, and the button beside the race that opens them.</summary>
public sealed class ChristmasPackController : Component
{
    public SceneObject christmasButton = null!;

    /// <summary>Shown while the player hasn't taken the free pack.</summary>
    public Badge giftBadge = null!;

    public ChristmasPacksPopup popup = null!;
    public ChristmasPackInfo infoPopup = null!;

    public static ChristmasPackController? instance => World.One<ChristmasPackController>();

    /// <summary>Whether the season is on, the lesson on card sets is over, and the player can still get a pack.</summary>
    public static bool IsOpen =>
        FirebaseRemoteHelper.christmasPackActive && CardSetTutorialController.IsCompleted && ChristmasPackData.Packs.Exists(static pack => !ChristmasPackData.PackReceived(pack.id));

    public static ChristmasPackController Build(Transform popups)
    {
        var season = SceneObject.With<ChristmasPackController>();
        season.popup = ChristmasPacksPopup.Build(popups);
        season.infoPopup = ChristmasPackInfo.Build(popups);
        return season;
    }

    public static void RefreshPackButton()
    {
        if (instance is not { } season)
            return;
        season.christmasButton.Active = IsOpen;
        season.giftBadge.Count = ChristmasPackData.Packs.Exists(static pack => pack.price <= 0f && !ChristmasPackData.PackReceived(pack.id)) ? 1 : 0;
        if (season.popup.isActive)
            season.popup.Refresh();
        if (season.infoPopup.isActive)
            season.infoPopup.Close();
    }

    public void ShowPopup() => popup.Show();

    public void ShowInfoPopup(int packId) => infoPopup.Show(packId);

    protected override void OnStart() => RefreshPackButton();
}
