using System;
using Engine;

/// <summary>One step of the card-set tutorial.</summary>
/// <param name="stepName">Marks in the save how far the player is.</param>
/// <param name="infoPopupMessageId">What it says.</param>
/// <param name="objectToShowInFade">The control that stays to be seen; none for a text alone.</param>
/// <param name="buttonAction">What the player's tap does.</param>
/// <param name="autoUseThisStepOnResume">After a restart it is done again, to come back to where he was. Never for one that pays.</param>
/// <param name="canFinishTutorial">Who has come to it knows the sets.</param>
public sealed record CardTutorialStep(
    string stepName, string infoPopupMessageId, Func<RectTransform?>? objectToShowInFade = null, Action? buttonAction = null,
    bool autoUseThisStepOnResume = false, bool canFinishTutorial = false)
{
    /// <summary>In their order.</summary>
    public static readonly CardTutorialStep[] All =
    [
        new("news", "cardset_tutorial_news"),
        new("gold_box", "cardset_tutorial_box", buttonAction: CardSetTutorialController.OpenGoldBox),
        new("menu", "cardset_tutorial_menu", static () => MenuPanel.instance.Tab(MenuPanelEnum.CardsMenu).Rect, OpenCards, autoUseThisStepOnResume: true),
        new("album", "cardset_tutorial_album", static () => CardsMenuController.instance?.AlbumButton, static () => CardAlbumController.instance.Show(), autoUseThisStepOnResume: true),
        new("sets", "cardset_tutorial_sets", static () => CardAlbumController.instance.SetsButton, static () => CardSetsController.instance.Show(), autoUseThisStepOnResume: true),
        new("first_set", "cardset_tutorial_first", static () => CardSetsController.instance.cardSets[0].Rect, CardSetTutorialController.OpenSetPopup),
        new("collect", "cardset_tutorial_collect", static () => CardSetsController.instance.popup.AddAllButton, static () => CardSetsController.instance.popup.AddAllCards(), canFinishTutorial: true),
    ];

    private static void OpenCards()
    {
        MenuPanel.instance.Show(MenuPanelEnum.CardsMenu, force: true, cameraChange: false);
        CardsMenuController.instance?.scrollRect?.VerticalPosition = 0f;
    }
}
