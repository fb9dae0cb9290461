using System;
using System.Collections.Generic;
using System.Linq;
using Quorvi.Localization;

/// <summary>Gives the player cards, and shows them in a box. The cards are saved before the box flies in.</summary>
public sealed partial class GameController
{
    /// <summary>Shows what was in a box. It shows blueprints, too.</summary>
    public CardBoxController boxController = null!;

    public void RotateIron() => BuyBox(BoxType.Iron, IronBox);

    public void RotateSteel() => BuyBox(BoxType.Steel, SteelBox);

    public void RotateGolden() => BuyBox(BoxType.Golden, GoldBox);

    public void RotateDiamond() => BuyBox(BoxType.Diamond, DiamondBox);

    public void IronBox() => RotateCarsds(BoxType.Iron, false, 1);

    public void SteelBox() => RotateCarsds(BoxType.Steel, false, 1);

    public void GoldBox() => RotateCarsds(BoxType.Golden, false, 1);

    public void DiamondBox() => RotateCarsds(BoxType.Diamond, false, 1);

    /// <summary>Opens boxes of cards.</summary>
    /// <param name="type">The kind of the boxes.</param>
    /// <param name="daily">Whether the boxes are free, such as any prize. Otherwise the player pays the price of one box.</param>
    /// <param name="boxCount">How many at once.</param>
    public void RotateCarsds(BoxType type, bool daily, int boxCount)
    {
        if (!BoxesContainer.Instance.Has(type))
            return;
        PlayerAmountController wallet = PlayerAmountController.Instance;
        BigNumber price = daily ? 0 : BoxesContainer.Instance.GetBox(type).collectCost;
        if (wallet.CollectAmount < price)
            return;
        if (!daily)
        {
            Events.Log($"buy_{InReports(type)}_pack", LogTo.Both, isOneTimeEvent: false);
            wallet.CollectAmount -= price;
        }
        OpenBox(type, [.. Enumerable.Range(0, boxCount).SelectMany(_ => BoxManager.Instance.RandCardsFromBox(type))], isPromised: true);
        CardsMenuController.instance?.RefreshBuyButtons();
    }

    /// <summary>Adds cards by the chances of a box, without its guarantees.</summary>
    public void AddRandomCards(BoxType boxType, int amount) => OpenBox(BoxType.Diamond, BoxManager.Instance.RandCardsFromBox(boxType, amount));

    public void AddRandomCardsByRarity(CardType cardType, int cardsMultiplier) => AddCardsFromDaily((BoxType)(int)cardType, cardType, cardsMultiplier);

    /// <summary>Adds copies of one card.</summary>
    public void AddCardId(BoxType boxType, CardType cardType, int cardId, int cardsCount) =>
        AddCards(boxType, [.. Enumerable.Repeat(new CardInformations(cardType, cardId), cardsCount)]);

    public void AddCardsFromDaily(BoxType boxType, CardType cardType, int cardsMultiplier) =>
        OpenBox(boxType, [.. Enumerable.Repeat(cardType, cardsMultiplier)]);

    /// <summary>Adds cards of the rarity that has the same number as the box.</summary>
    public void AddCardsFromDaily(BoxType boxType, int cardsMultiplier) => AddCardsFromDaily(boxType, (CardType)(int)boxType, cardsMultiplier);

    /// <summary>Adds just these cards.</summary>
    public void AddCards(BoxType boxType, IReadOnlyList<CardInformations> cards)
    {
        CardManager.Instance.AddCards(cards);
        Show(boxType, cards);
    }

    private static string InReports(BoxType type) => type switch
    {
        BoxType.Iron => "bronze",
        BoxType.Steel => "silver",
        BoxType.Golden => "golden",
        _ => "diamond",
    };

    private void OpenBox(BoxType look, List<CardType> rarities, bool isPromised = false) =>
        Show(look, BoxManager.Instance.AddCardsToAlbumsCoroutine(rarities), isPromised);

    private void Show(BoxType look, IReadOnlyList<CardInformations> cards, bool isPromised = false)
    {
        PlayerPrefsController.SaveAll();
        boxController.InstantiateBox(look, cards, isPromised);
    }

    /// <summary>Buys a box. If the remote configuration says so, the player is asked first.</summary>
    private void BuyBox(BoxType type, Action buy)
    {
        if (!BoxesContainer.Instance.Has(type))
            return;
        if (!RemoteConfig.GetBoolean("cardConfirmationOn"))
        {
            buy();
            return;
        }
        BigNumber price = BoxesContainer.Instance.GetBox(type).collectCost;
        if (PlayerAmountController.Instance.CollectAmount >= price)
            GUIController.instance.yesNoPopup.Ask(LocalizationManager.GetText("cards_pack_yesno_text", ShownPrize.Box(type).Name, "<icon=ticket> " + price.GetAmount()), buy);
    }
}
