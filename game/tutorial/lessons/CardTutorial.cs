using System.Collections.Generic;
using Engine;

/// <summary>The lesson about cards: what tickets are for, a first box for free, and the first upgrade of a card.</summary>
public sealed class CardTutorial : TutorialClass
{
    /// <summary>The cards in the free box.</summary>
    private static readonly CardInformations[] gift =
    [
        new(CardType.Normal, 0), new(CardType.Normal, 0), new(CardType.Normal, 0), new(CardType.Normal, 0), new(CardType.Normal, 0),
        new(CardType.Normal, 1), new(CardType.Rare, 0),
    ];

    /// <summary>Whether the lesson is running and the player hasn't got the free box yet.</summary>
    public static bool IsGiftWaiting => TutorialController.IsIn(TutorialType.Cards) && !TutorialController.cardsReceived.Value;

    /// <summary>Gives the player the free box with its cards, but only once.</summary>
    public static void OpenGift()
    {
        if (TutorialController.cardsReceived.Value)
            return;
        foreach (CardInformations card in gift)
            CardManager.Instance.AddCard(card.type, card.index);
        TutorialController.cardsReceived.Value = true;
        PlayerPrefsController.SaveAll();
        CardsMenuController.instance?.RefreshBuyButtons();
        Race.boxController.InstantiateBox(BoxType.Iron, gift, isPromised: true);
    }

    public override void Steps()
    {
        switch (Step)
        {
            case TutorialStep.CollectInfo:
                StartRoutine(AfterTitle());
                return;
            case TutorialStep.CardPacks:
                OpenMenu(MenuPanelEnum.CardsMenu);
                CardsMenuController.instance?.scrollRect?.VerticalPosition = 1f;
                break;
            case TutorialStep.CardAnimation:
                view.Hide();
                view.fade.Block();
                OpenGift();
                return;
            case TutorialStep.OpenAlbum:
                StartRoutine(AfterTitle());
                return;
            case TutorialStep.UpgradeCard:
                CardAlbumController.instance.Show();
                break;
            case TutorialStep.CloseAlbum:
                // If the player comes back to this step after a restart, the card is already upgraded. Don't spend more cards then.
                if (CardManager.Instance.GetLevel(CardType.Normal, 0) == 1)
                    CardAlbumController.instance.GetNormalCardViewer(0).UpgradeCard();
                break;
            case TutorialStep.Finish:
                Gui.CloseAllWindows();
                return;
        }
        Teach();
    }

    /// <summary>Waits until nothing covers the road, then shows the text.</summary>
    private IEnumerator<Wait> AfterTitle()
    {
        TutorialStep begun = Step;
        yield return StartRoutine(WaitForRoad(0.25f));
        if (Step != begun)
            yield break;
        if (begun == TutorialStep.OpenAlbum)
        {
            OpenMenu(MenuPanelEnum.CardsMenu);
            CardsMenuController.instance?.scrollRect?.VerticalPosition = 0f;
        }
        Teach();
    }
}
