using System.Collections.Generic;
using Engine;

/// <summary>Tickets, a first box for free, and a card that can rise at once.</summary>
public sealed class CardTutorial : TutorialClass
{
    /// <summary>What the free box holds.</summary>
    private static readonly CardInformations[] gift =
    [
        new(CardType.Normal, 0), new(CardType.Normal, 0), new(CardType.Normal, 0), new(CardType.Normal, 0), new(CardType.Normal, 0),
        new(CardType.Normal, 1), new(CardType.Rare, 0),
    ];

    /// <summary>The player is on his way to the free box.</summary>
    public static bool IsGiftWaiting => TutorialController.IsIn(TutorialType.Cards) && !TutorialController.cardsReceived.Value;

    /// <summary>Puts the free box into the album and lets the player open it. It is given once.</summary>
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
                // Whoever comes back to this step has had its first level up, and keeps his cards.
                if (CardManager.Instance.GetLevel(CardType.Normal, 0) == 1)
                    CardAlbumController.instance.GetNormalCardViewer(0).UpgradeCard();
                break;
            case TutorialStep.Finish:
                Gui.CloseAllWindows();
                return;
        }
        Teach();
    }

    /// <summary>A stage has just begun, or a box is gone: first a look at that.</summary>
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
