using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The screen of the card sets; a tapped one slides up with its cards.</summary>
public sealed class CardSetsController : Pane
{
    private const int InRow = 5;
    private const float ListTop = 88f;
    private const float TileHeight = 80f;
    private const float Step = 91f;

    /// <summary>The sets have been looked at: no badge until another card comes.</summary>
    public static bool disableNotification;

    public readonly List<CardSetItem> cardSets = [];

    public CardSetPopup popup = null!;

    private Label counts = null!;

    public static CardSetsController instance => World.Need<CardSetsController>();

    public static CardSetsController Build(Transform parent)
    {
        CardSetsController pane = Make<CardSetsController>(parent, "sets_title");
        pane.counts = Texts.Add(pane.window, "", Look.Second, name: "Counts").At(18f, 50f, 380f, 20f);
        pane.counts.ShadowColor = Palette.Navy.Fade(0.6f);
        NightHills.Create(pane.window);
        float width = (540f - 26f - ((InRow - 1) * 11f)) / InRow;
        foreach (CardsSet set in CardSetsData.GetSets())
        {
            int i = pane.cardSets.Count;
            pane.cardSets.Add(CardSetItem.Create(pane.window, set).At(13f + (i % InRow * (width + 11f)), ListTop + (i / InRow * Step), width, TileHeight));
        }
        pane.popup = CardSetPopup.Build(pane.window, ListTop + ((pane.cardSets.Count + InRow - 1) / InRow * Step) + 6f);
        return pane;
    }

    /// <summary>From a stage of the present run on, or with a task of the tutorial.</summary>
    public static bool SetsUnlocked() => TaskTutorialController.newTutorialEnabled
        ? TaskTutorialController.SetTaskCompleted
        : StagesDataController.LoadCurrentStageNumber() >= FirebaseRemoteHelper.stageToUnlockSets;

    /// <summary>Some set can take a card or rise, and the player has not looked since.</summary>
    public static bool CanShowNotification()
    {
        if (disableNotification || !SetsUnlocked())
            return false;
        foreach (CardsSet set in CardSetsData.GetSets())
        {
            if (set.CanAddCard() || set.CanAddLevel())
                return true;
        }
        return false;
    }

    public void Show()
    {
        disableNotification = true;
        Refresh();
        Open();
    }

    public override void OnHide() => popup.Close();

    public void RefreshIndicators()
    {
        foreach (CardSetItem item in cardSets)
            item.RefreshIndicator();
    }

    public void Refresh()
    {
        foreach (CardSetItem item in cardSets)
            item.Refresh();
        counts.Text = LocalizationManager.GetText(
            "sets_state",
            CardLook.Number(CardSetsData.GetSetsUnlockedCount()), CardLook.Number(CardSetsData.GetSetsCount()),
            CardLook.Number(CardManager.Instance.GetUniqueCardsCount()), CardLook.Number(CardManager.AlbumSize));
    }
}
