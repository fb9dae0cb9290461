using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Localization;

/// <summary>The screen of the card sets: all of them above, the cards of the chosen one below.</summary>
public sealed class CardSetsController : Pane
{
    private const int InRow = 5;
    private const float ListTop = 88f;
    private const float Gap = 11f;
    private const float Side = 13f;

    /// <summary>The height of a row of sets, as a share of the window's height.</summary>
    private const float RowShare = 0.095f;
    private const float LowestRow = 82f;
    private const float HighestRow = 110f;

    /// <summary>True after a look at the sets, until the player gets a card.</summary>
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
        foreach (CardsSet set in CardSetsData.GetSets())
            pane.cardSets.Add(CardSetItem.Create(pane.window, set));
        pane.popup = CardSetPopup.Build(pane.window);
        pane.Fit();
        return pane;
    }

    /// <summary>A task of the new tutorial unlocks the sets. If that tutorial is off, a certain stage does.</summary>
    public static bool SetsUnlocked() => TaskTutorialController.newTutorialEnabled
        ? TaskTutorialController.SetTaskCompleted
        : StagesDataController.LoadCurrentStageNumber() >= FirebaseRemoteHelper.stageToUnlockSets;

    /// <summary>Whether a set has news. Looking at the sets makes this false until the player gets a card.</summary>
    public static bool CanShowNotification()
    {
        if (disableNotification || !SetsUnlocked())
            return false;
        foreach (CardsSet set in CardSetsData.GetSets())
        {
            if (set.HasNews())
                return true;
        }
        return false;
    }

    public void Show()
    {
        disableNotification = true;
        // The album and the cards tab remove their dots for the sets.
        CardManager.Instance.Refresh(refreshNotifications: false);
        if (!isActive && cardSets.MaxBy(static item => Promise(item.cardsSet)) is { } best)
            best.ButtonClick();
        Refresh();
        Open();
    }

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
            NumberText.Of(CardSetsData.GetSetsUnlockedCount()), NumberText.Of(CardSetsData.GetSetsCount()),
            NumberText.Of(CardManager.Instance.GetUniqueCardsCount()), NumberText.Of(CardManager.AlbumSize));
    }

    protected override void OnResized() => Fit();

    /// <summary>Ranks the sets by how close they are to the next level. Sets with news come first.</summary>
    private static float Promise(CardsSet set)
    {
        if (set.IsMaxLvl())
            return -1f;
        float filled = 0f;
        foreach (CardInSet place in set.cardsInSet)
            filled += float.Min((float)(place.cardsCount + place.GetAddable()) / place.GetCardsCountToNextLevel(), 1f);
        return (filled / set.cardsInSet.Count) + (set.HasNews() ? 1f : 0f);
    }

    private void Fit()
    {
        float row = float.Clamp(Screen.UiSize.Y / Look.Unit * RowShare, LowestRow, HighestRow);
        float width = (540f - (2f * Side) - ((InRow - 1) * Gap)) / InRow;
        for (int i = 0; i < cardSets.Count; i++)
            cardSets[i].Fit(Side + (i % InRow * (width + Gap)), ListTop + (i / InRow * row), width, row - Gap);
        popup.Filling(top: ListTop + ((cardSets.Count + InRow - 1) / InRow * row) + 4f);
        popup.Fit();
    }
}
