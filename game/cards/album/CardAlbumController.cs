using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Localization;

/// <summary>The album: all cards, a page for each rarity.</summary>
public sealed partial class CardAlbumController : Pane
{
    private const int FewCards = 3;

    public ExchangeController exchangeController = null!;

    private readonly List<CardItem> items = [];

    /// <summary>Pages that the player has chosen since the album was opened, or since the last new card. They have no badge.</summary>
    private readonly HashSet<CardType> seen = [];

    public static CardAlbumController instance => World.Need<CardAlbumController>();

    /// <summary>Whether the album is open.</summary>
    public bool isShowing => isActive;

    /// <summary>The button that opens the sets, for the lesson about them.</summary>
    public RectTransform SetsButton => sets.Rect;

    /// <summary>The page that is shown.</summary>
    public CardType current { get; private set; }

    /// <summary>Has nothing to do: the tiles are made when the album is opened for the first time.</summary>
    public void Init()
    {
    }

    public void Show()
    {
        CardManager.disableNotification = true;
        // The cards tab removes the number from its button.
        CardManager.Instance.Refresh(refreshNotifications: false);
        seen.Clear();
        ShowPage(CardType.Normal);
        Open();
    }

    public void ShowCommon() => ShowPage(CardType.Normal);

    public void ShowRare() => OpenPage(CardType.Rare);

    public void ShowEpic() => OpenPage(CardType.Epic);

    public void ShowLegendary() => OpenPage(CardType.Legendary);

    public void ShowMythic() => OpenPage(CardType.Mythic);

    /// <summary>The tile at this position on the page of common cards.</summary>
    public CardItem GetNormalCardViewer(int index)
    {
        if (current != CardType.Normal || items.Count == 0)
            ShowCommon();
        return items[index];
    }

    public void RefreshCards(bool refreshNotifications)
    {
        if (refreshNotifications)
            seen.Clear();
        foreach (CardItem item in items)
        {
            if (item.Object.Active)
                item.Refresh();
        }
        RefreshHead();
    }

    public override void OnShow()
    {
        Unsubscribe();
        CardManager.RefreshAction += RefreshCards;
    }

    public override void OnHide() => Unsubscribe();

    protected override void OnDestroyed() => Unsubscribe();

    private void Unsubscribe() => CardManager.RefreshAction -= RefreshCards;

    private void OpenPage(CardType type)
    {
        seen.Add(type);
        ShowPage(type);
    }

    private void ShowPage(CardType type)
    {
        current = type;
        bool isWide = CardItem.IsWide(type);
        grid.Columns = isWide ? 1 : 3;
        grid.CellSize = isWide ? Look.Px(CardItem.WideWidth, CardItem.WideHeight) : Look.Px(CardItem.Width, CardItem.Height);
        int shown = 0;
        foreach (int id in CardManager.Instance.GetAlbumCards(type).OrderBy(id => Rank(type, id)))
        {
            if (shown == items.Count)
                items.Add(CardItem.Build(list.Content!));
            items[shown].Object.Active = true;
            items[shown++].InitialCard(type, id);
        }
        hills.Active = shown <= FewCards;
        for (; shown < items.Count; shown++)
            items[shown].Object.Active = false;
        list.VerticalPosition = 1f;
        for (int i = 0; i < tabs.Length; i++)
            tabs[i].IsChosen = i == (int)type;
        RefreshHead();
    }

    /// <summary>Cards that can be upgraded come first, then the others that the player has.</summary>
    private static int Rank(CardType type, int id)
    {
        CardManager cards = CardManager.Instance;
        return cards.CanUpgradeCard(type, id) ? 0 : cards.GetLevel(type, id) > 0 ? 1 : 2;
    }

    private void RefreshHead()
    {
        CardManager cards = CardManager.Instance;
        found.Text = LocalizationManager.GetText("cards_album_found", NumberText.Of(cards.GetUniqueCardsCount()), NumberText.Of(CardManager.AlbumSize));
        for (int i = 0; i < tabs.Length; i++)
            tabs[i].Badge.Count = seen.Contains((CardType)i) ? 0 : cards.CountUpgrades((CardType)i);
        bool isOpen = CardSetsController.SetsUnlocked();
        sets.Set(isOpen ? Offer.Ready : Offer.Locked, isOpen
            ? LocalizationManager.GetText("cards_open")
            : LocalizationManager.GetText("race_stage", NumberText.Of(FirebaseRemoteHelper.stageToUnlockSets)));
        setsNews.Count = CardSetsController.CanShowNotification() ? Badge.Dot : 0;
        setsHint.Text = LocalizationManager.GetText("sets_hint", NumberText.Of(CardSetsData.GetSetsCount()));
    }
}
