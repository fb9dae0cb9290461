using System;
using Engine;

/// <summary>One step of the card-set tutorial.</summary>
/// <param name="stepName">The name by which the save remembers the player's current step.</param>
/// <param name="infoPopupMessageId">The id of its text.</param>
/// <param name="objectToShowInFade">The control that isn't darkened; null if there is only a text.</param>
/// <param name="buttonAction">What happens when the player taps.</param>
/// <param name="autoUseThisStepOnResume">
/// Whether <paramref name="buttonAction"/> runs again after a restart. Must be false for a step that gives something.
/// </param>
/// <param name="canFinishTutorial">Whether the tutorial counts as finished once the player has reached this step.</param>
public sealed record CardTutorialStep(
    string stepName, string infoPopupMessageId, Func<RectTransform?>? objectToShowInFade = null, Action? buttonAction = null,
    bool autoUseThisStepOnResume = false, bool canFinishTutorial = false)
{
    /// <summary>All steps in their order.</summary>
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
