/*
 * Shows one chosen set: its name, level and bonus, its places in one or two rows, and the buttons
 * that fill the places or raise the level. Show takes the set and its tile, lays out the places
 * through InitButtons and then writes the texts through Refresh. Each place calls Refresh when it
 * has been filled, and Refresh also updates the list of sets above. Until the first Show there is
 * no set, and Fit then only clears the places.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>Shows the chosen set below the list of sets.</summary>
public sealed class CardSetPopup : Component
{
    private const float CardsTop = 114f;
    private const float Gap = 10f;
    private const float Side = 16f;
    private const float ButtonsHeight = 80f;

    /// <summary>The cards are in two rows if there is at least this much height, otherwise in one.</summary>
    private const float TwoRows = 540f;

    /// <summary>
    /// Places are reused by index when another set is shown. Those beyond the set's last card stay
    /// in the list but inactive and still hold an old card, so loops over the list must check
    /// Active.
    /// </summary>
    private readonly List<CardSetItemCard> cards = [];

    private Label setNameText = null!;
    private Chip level = null!;
    private Image rewardIcon = null!;
    private Label setBonusText = null!;
    private Label setBonusNextText = null!;
    private ActionButton addAllCardsButton = null!;
    private ActionButton upgradeSetButton = null!;
    private SoundSource sound = null!;
    /// <summary>
    /// Assigned together with cardSetItem in Show, so either both are null or both are set.
    /// </summary>
    private CardsSet? cardsSet;
    private CardSetItem? cardSetItem;

    public RectTransform AddAllButton => addAllCardsButton.Rect;

    public static CardSetPopup Build(Transform parent)
    {
        Shape face = Pictures.Panel(parent, Surfaces.Drawer, nameof(CardSetPopup));
        var popup = face.Object.Add<CardSetPopup>();
        Transform inside = face.Transform;
        popup.setNameText = Texts.Add(inside, "", Look.PanelTitle, name: "Name").At(18f, 12f, 400f, 36f);
        popup.level = Chip.Create(inside, "", height: 28f, name: "Level").Held(Align.TopRight, Side, 16f, 64f, 28f);
        Shape bonus = Pictures.Surface(inside, Surfaces.Field, "Bonus").Strip(54f, 50f, Side, Side);
        popup.rewardIcon = Pictures.Icon(bonus.Transform, "goal-power").Held(Align.Left, 10f, 0f, 38f, 38f);
        popup.setBonusText = Texts.Add(bonus.Transform, "", Look.Body, name: "What").At(58f, 12f, 250f, 26f).Heavy();
        popup.setBonusNextText = Texts.Add(bonus.Transform, "", Look.Name, align: Align.Right, name: "HowMuch").Held(Align.Right, 14f, 0f, 182f, 28f);
        popup.addAllCardsButton = ActionButton.Create(inside, "AddAll", "", ButtonKind.Main).Held(Align.BottomLeft, Side, 16f, 246f, 52f);
        popup.addAllCardsButton.Clicked += popup.AddAllCards;
        popup.upgradeSetButton = ActionButton.Create(inside, "UpgradeSet", "", ButtonKind.Step).Held(Align.BottomRight, Side, 16f, 246f, 52f);
        popup.upgradeSetButton.Clicked += popup.UpgradeSet;
        popup.sound = Sounds.Add(face.Object, "milestone", GameMixer.Instance.Interface);
        return popup;
    }

    public void Show(CardsSet set, CardSetItem tile)
    {
        // The old tile loses its mark before the new one gets it. Fit shows the same tile again,
        // and in the reverse order that tile would end up unmarked.
        if (cardSetItem != null)
            cardSetItem.IsChosen = false;
        (cardsSet, cardSetItem) = (set, tile);
        tile.IsChosen = true;
        // Refresh reads the card of each active place, so the places must be initialised first.
        InitButtons(set);
        Refresh();
    }

    /// <summary>Places the set's cards again after the height of the window has changed.</summary>
    public void Fit()
    {
        // The places get their width and height only when they are created, so a new window height
        // means building them again.
        foreach (CardSetItemCard old in cards)
            old.Object.Destroy();
        cards.Clear();
        // The screen calls Fit while it is being built, before a set has been chosen; there is
        // nothing to show then.
        if (cardsSet != null)
            Show(cardsSet, cardSetItem!);
    }

    public void UpgradeSet()
    {
        if (cardsSet is not { } set || !set.CanAddLevel())
            return;
        // Raising the level also empties the places, so the bars and texts are right only after
        // the Refresh at the end.
        set.AddLevel();
        DailyChallengeController.AddProgress(ChallengeType.upgrade_set, 1);
        sound.Play();
        foreach (CardSetItemCard place in cards)
        {
            if (place.Object.Active)
                place.Flash();
        }
        Motion.Swell(rewardIcon, 0.4f);
        Refresh();
    }

    public void AddAllCards()
    {
        // There is no Refresh after the loop, because each place that takes a card calls it
        // through Filled. Places that can't take one change nothing.
        foreach (CardSetItemCard place in cards)
        {
            if (place.Object.Active)
                place.AddCard();
        }
    }

    private void InitButtons(CardsSet set)
    {
        // Turns the height into the layout's own units, in which the constants above are given and
        // the width is 540.
        float room = Rect.Height / Look.Unit;
        int rows = room < TwoRows ? 1 : 2;
        // Rounds up, so that the first row takes the odd card: 5 cards in 2 rows give (5 + 1) / 2
        // = 3, which means 3 above and 2 below.
        int inRow = (set.cardsInSet.Count + rows - 1) / rows;
        // With 3 in a row this is (540 - 32 - 20) / 3, about 162.7 for each card.
        float width = (540f - (2f * Side) - ((inRow - 1) * Gap)) / inRow;
        float height = (room - CardsTop - ButtonsHeight) / rows;
        for (int i = 0; i < set.cardsInSet.Count; i++)
        {
            // The index rises by one, so it equals the count exactly when the existing places are
            // used up.
            if (i == cards.Count)
            {
                cards.Add(CardSetItemCard.Create(Transform, width, height));
                cards[i].Filled = Refresh;
            }
            // The remainder is the column and the quotient is the row: with 3 in a row, index 4
            // goes to the second column of the second row.
            cards[i].Put(Side + (i % inRow * (width + Gap)), CardsTop + (i / inRow * height));
            cards[i].Object.Active = true;
            cards[i].Init(set.cardsInSet[i]);
        }
        for (int i = set.cardsInSet.Count; i < cards.Count; i++)
            cards[i].Object.Active = false;
    }

    private void Refresh()
    {
        // Never null here: Show assigns it first, UpgradeSet checks it, and the places that call
        // back are created only during Show.
        CardsSet set = cardsSet!;
        int full = 0;
        foreach (CardSetItemCard place in cards)
        {
            if (!place.Object.Active)
                continue;
            place.Refresh();
            // Counts the full places for the share on the upgrade button: 3 of 5 give 0.6. The
            // divisor there is at least 1, so a set without cards gives 0.
            full += place.card.IsFull() ? 1 : 0;
        }
        // Ids count from 0 and Roman numerals from 1, so id 3 is shown as IV.
        setNameText.Text = LocalizationManager.GetText("set_button", Converter.ToRoman(set.setId + 1));
        level.Text = CardLook.Level(set.GetSetLevel());
        rewardIcon.Picture = SetLook.PictureOf(set.reward);
        setBonusText.Text = SetLook.NameOf(set.reward);
        setBonusNextText.Text = NextText.Of(
            SetLook.Share(set.reward, set.GetBonus()), set.IsMaxLvl() ? "" : SetLook.Share(set.reward, set.GetNextBonus()));

        addAllCardsButton.Set(set.CanAddCard() ? Offer.Ready : Offer.TooDear, LocalizationManager.GetText("set_add_all"));
        if (set.IsMaxLvl())
            upgradeSetButton.Set(Offer.Done, LocalizationManager.GetText("level_max"));
        else
            upgradeSetButton.Set(
                set.CanAddLevel() ? Offer.Ready : Offer.TooDear,
                "<icon=arrow-fat-up> " + LocalizationManager.GetText("level_button", NumberText.Of(set.GetSetLevel() + 1)),
                (float)full / int.Max(set.cardsInSet.Count, 1));
        CardSetsController.instance.Refresh();
    }
}
