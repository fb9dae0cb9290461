/*
 * Shows one place of a card set: the card with its progress, and below it either a button that
 * adds copies or a line that says why none can be added. Create builds the parts without data, so
 * Init must hand over a place before Refresh or AddCard runs. A click leads to AddCard, which
 * fills the place, plays the flash and calls Filled. AddCard doesn't redraw anything itself; the
 * popup sets Filled to its own Refresh, which comes back to Refresh here.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>A place of the chosen set, with its card and the button that adds copies.</summary>
public sealed class CardSetItemCard : Component
{
    /// <summary>The height below the card, for the button or the reason why there is none.</summary>
    private const float StateHeight = 52f;

    private static readonly Surface flash = new() { Fill = [Color.White], Corner = Look.Px(14f) };

    private CardPlate plate = null!;
    private ActionButton button = null!;
    private Label state = null!;
    private Shape light = null!;

    public CardInSet card { get; private set; } = null!;

    /// <summary>Called after copies were put into this place.</summary>
    public Action? Filled { get; set; }

    public static CardSetItemCard Create(Transform parent, float width, float height)
    {
        SceneObject o = SceneObject.Ui("Place", parent);
        CardSetItemCard place = o.Add<CardSetItemCard>().Sized(width, height);
        float cardHeight = height - StateHeight;
        place.plate = CardPlate.Create(o.Transform, width, cardHeight).Put(0f, 0f);
        place.button = ActionButton.Create(o.Transform, "AddCard", "", ButtonKind.Step, Look.Body).At(0f, cardHeight + 5f, width, 38f);
        place.button.Clicked += place.AddCard;
        place.state = Texts.Add(o.Transform, "", Look.Second, Palette.Text2, Align.Center, "State").At(0f, cardHeight + 11f, width, 24f).Heavy();
        place.light = Pictures.Surface(o.Transform, flash, "Flash").Put(0f, 0f);
        // Copies the size of the plate, so the plate has to be in place first. The light stays
        // transparent until Flash runs.
        place.light.Rect.Size = place.plate.Rect.Size;
        place.light.Color = Color.Clear;
        return place;
    }

    public void Init(CardInSet inSet)
    {
        card = inSet;
        Refresh();
    }

    public void Refresh()
    {
        Card of = card.card;
        plate.Show(of.cardType, of.cardNumber);
        int quota = card.GetCardsCountToNextLevel();
        // A set at its highest level needs no more copies, so its places show a full bar whatever
        // cardsCount says.
        bool isFull = card.IsSetMaxLvl() || card.IsFull();
        plate.ShowProgress(isFull ? quota : card.cardsCount, quota);
        int addable = card.GetAddable();
        // The button and the text take the same strip below the card, so the number of addable
        // copies decides which of them is seen.
        button.Object.Active = addable > 0;
        state.Object.Active = addable == 0;
        button.Text = "<icon=plus> " + LocalizationManager.GetText("set_add", NumberText.Of(addable));
        state.Color = isFull ? Palette.MintText : Palette.Text2;
        // The first reason that fits wins: full, then a card still at level 0, then a card level
        // that is too low, and last no spare copies.
        state.Text = isFull ? "<icon=check-circle> " + LocalizationManager.GetText("set_full")
            : CardManager.Instance.GetLevel(of.cardType, of.cardNumber) == 0 ? "<icon=question> " + LocalizationManager.GetText("set_open_boxes")
            : !card.CheckCardLevel() ? "<icon=lock-simple> " + LocalizationManager.GetText("set_from_level", NumberText.Of(card.GetRequiredLevel()))
            : "<icon=cards> " + LocalizationManager.GetText("set_no_spare");
    }

    public void AddCard()
    {
        // AddAllCards in the popup calls this for each visible place without asking first, so
        // places that can't take a card must drop out here, before the flash and Filled.
        if (!card.CanAddCard())
            return;
        card.AddCard();
        Flash();
        Filled?.Invoke();
    }

    public void Flash()
    {
        Motion.Swell(plate, 0.06f);
        // The opacity falls from 0.55 at t = 0 to 0 at t = 1, so the light ends as transparent as
        // it began.
        Tween.Run(light, 0.4, t => light.Color = Color.White.Fade(0.55f * (1f - t)), Ease.OutQuad);
    }
}
