using Engine;

/// <summary>The race's button with the packs of the season, and their windows.</summary>
public sealed class ChristmasPackController : Component
{
    public SceneObject christmasButton = null!;

    /// <summary>Tells of a gift that nobody took yet.</summary>
    public Badge giftBadge = null!;

    public ChristmasPacksPopup popup = null!;
    public ChristmasPackInfo infoPopup = null!;

    public static ChristmasPackController? instance => World.One<ChristmasPackController>();

    /// <summary>There is something left to have in this season.</summary>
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
        season.giftBadge.Count = ChristmasPackData.Packs.Exists(static pack => pack.price <= 0f && !ChristmasPackData.PackReceived(pack.id)) ? -1 : 0;
        if (season.popup.isActive)
            season.popup.Refresh();
        if (season.infoPopup.isActive)
            season.infoPopup.Close();
    }

    public void ShowPopup() => popup.Show();

    public void ShowInfoPopup(int packId) => infoPopup.Show(packId);

    protected override void OnStart() => RefreshPackButton();
}
