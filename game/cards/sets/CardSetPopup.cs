using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>The open set: what it gives, its cards, and the way to its next level. It slides up over the list, which stays tappable.</summary>
public sealed class CardSetPopup : Component, IClose
{
    private const double SlideSeconds = 0.3;
    private const float CardsTop = 148f;
    private const float Gap = 10f;
    private const float Side = 16f;
    private const float ButtonsHeight = 82f;

    /// <summary>What each set improves, by <see cref="SetReward"/>.</summary>
    private static readonly string[] icons =
    [
        "gauge", "moon-stars", "coins", "engine", "lightning", "ascend", "trophy", "truck", "money", "timer", "hourglass", "guild", "user-minus", "user-plus", "users-three",
    ];

    private readonly List<CardSetItemCard> cards = [];

    private RectTransform drawer = null!;
    private Label setNameText = null!;
    private Chip level = null!;
    private Image rewardIcon = null!;
    private Label setBonusText = null!;
    private Label setBonusNextText = null!;
    private ActionButton addAllCardsButton = null!;
    private ActionButton upgradeSetButton = null!;
    private SoundSource sound = null!;
    private CardsSet? cardsSet;
    private CardSetItem? cardSetItem;
    private WindowScope? scope;
    private Tween? slide;

    public RectTransform Drawer => drawer;

    /// <param name="parent">The screen of the sets.</param>
    /// <param name="top">Where its list ends, as drawn.</param>
    public static CardSetPopup Build(Transform parent, float top)
    {
        SceneObject o = SceneObject.Ui(nameof(CardSetPopup), parent);
        o.Rect.Fill();
        var popup = o.Add<CardSetPopup>();
        Shape face = Pictures.Panel(o.Transform, Surfaces.Drawer, "Drawer").LowerStrip(0f, float.Max(960f - top, CardsTop + (2f * CardSetItemCard.Height) + ButtonsHeight));
        popup.drawer = face.Rect;
        Transform inside = face.Transform;
        Pictures.Surface(inside, PartSurfaces.Grip, "Grip").Held(Align.Top, 0f, 7f, 56f, 5f);
        popup.setNameText = Texts.Add(inside, "", Look.WindowTitle, name: "Name").At(18f, 22f, 250f, 40f);
        popup.level = Chip.Create(inside, "", height: 28f, name: "Level").Held(Align.TopRight, 74f, 29f, 60f, 28f);
        ActionButton.Square(inside, "SetClose", "x").Held(Align.TopRight, 16f, 21f, 44f, 44f).Clicked += popup.Close;
        Shape bonus = Pictures.Surface(inside, Surfaces.Field, "Bonus").Strip(78f, 50f, Side, Side);
        popup.rewardIcon = Pictures.Icon(bonus.Transform, "timer", Palette.AmberText).Held(Align.Left, 12f, 0f, 28f, 28f);
        popup.setBonusText = Texts.Add(bonus.Transform, "", Look.Body, name: "What").At(50f, 12f, 254f, 26f);
        popup.setBonusText.Bold = true;
        popup.setBonusNextText = Texts.Add(bonus.Transform, "", Look.Name, align: Align.Right, name: "HowMuch").Held(Align.Right, 14f, 0f, 186f, 28f);
        popup.addAllCardsButton = ActionButton.Create(inside, "AddAll", "", ButtonKind.Main).Held(Align.BottomLeft, Side, 16f, 246f, 52f);
        popup.addAllCardsButton.Clicked += popup.AddAllCards;
        popup.upgradeSetButton = ActionButton.Create(inside, "UpgradeSet", "", ButtonKind.Step).Held(Align.BottomRight, Side, 16f, 246f, 52f);
        popup.upgradeSetButton.Clicked += popup.UpgradeSet;
        popup.sound = Sounds.Add(o, "milestone", GameMixer.Instance.Interface);
        o.Active = false;
        return popup;
    }

    public void Show(CardsSet set, CardSetItem tile)
    {
        if (cardSetItem != null)
            cardSetItem.IsChosen = false;
        (cardsSet, cardSetItem) = (set, tile);
        tile.IsChosen = true;
        InitButtons(set);
        Refresh();
        scope ??= new WindowScope(this, WindowHolds.BackKey);
        if (!scope.Open())
            return;
        Object.Active = true;
        SlideTo(0f, from: -drawer.Height);
    }

    public void Close()
    {
        if (scope == null || !scope.Close())
            return;
        cardSetItem!.IsChosen = false;
        SlideTo(-drawer.Height, drawer.AnchoredPosition.Y);
    }

    public void UpgradeSet()
    {
        if (cardsSet is not { } set || !set.CanAddLevel())
            return;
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
        foreach (CardSetItemCard place in cards)
        {
            if (place.Object.Active)
                place.AddCard();
        }
    }

    private static string Percent(float share) => PercentText.Of((share * 100f).ToString("0.##", CultureInfo.CurrentCulture));

    /// <summary>Four cards stand two by two, more in threes.</summary>
    private void InitButtons(CardsSet set)
    {
        int inRow = set.cardsInSet.Count <= 4 ? 2 : 3;
        float width = (540f - (2f * Side) - ((inRow - 1) * Gap)) / inRow;
        if (cards.Count > 0 && cards[0].Rect.Width != Look.Px(width))
        {
            foreach (CardSetItemCard old in cards)
                old.Object.Destroy();
            cards.Clear();
        }
        for (int i = 0; i < set.cardsInSet.Count; i++)
        {
            if (i == cards.Count)
            {
                cards.Add(CardSetItemCard.Create(drawer, width).Put(Side + (i % inRow * (width + Gap)), CardsTop + (i / inRow * CardSetItemCard.Height)));
                cards[i].Filled = Refresh;
            }
            cards[i].Object.Active = true;
            cards[i].Init(set.cardsInSet[i]);
        }
        for (int i = set.cardsInSet.Count; i < cards.Count; i++)
            cards[i].Object.Active = false;
    }

    private void Refresh()
    {
        CardsSet set = cardsSet!;
        int full = 0;
        foreach (CardSetItemCard place in cards)
        {
            if (!place.Object.Active)
                continue;
            place.Refresh();
            full += place.card.IsFull() ? 1 : 0;
        }
        setNameText.Text = LocalizationManager.GetText("set_button", Converter.ToRoman(set.setId + 1));
        level.Text = CardLook.Level(set.GetSetLevel());
        rewardIcon.Picture = Icons.Get(icons[(int)set.reward]);
        setBonusText.Text = LocalizationManager.GetText("set_" + CardLook.Number((int)set.reward + 1));
        string sign = set.reward is SetReward.part_upgrade_cost or SetReward.skill_upgrade_cost or SetReward.cooldown_all
            or SetReward.crew_fire_cost or SetReward.crew_hire_cost or SetReward.crew_upgrade_cost ? "\u2212" : "+";
        setBonusNextText.Text = (set.GetBonus() > 0f ? sign : "") + Percent(set.GetBonus())
            + (set.IsMaxLvl() ? "" : $" <color=#5BE8B8><icon=arrow-right> {sign}{Percent(set.GetNextBonus())}</color>");

        addAllCardsButton.Set(set.CanAddCard() ? Offer.Ready : Offer.TooDear, LocalizationManager.GetText("set_add_all"));
        if (set.IsMaxLvl())
            upgradeSetButton.Set(Offer.Done, LocalizationManager.GetText("level_max"));
        else
            upgradeSetButton.Set(
                set.CanAddLevel() ? Offer.Ready : Offer.TooDear,
                "<icon=arrow-fat-up> " + LocalizationManager.GetText("level_button", CardLook.Number(set.GetSetLevel() + 1)),
                (float)full / int.Max(set.cardsInSet.Count, 1));
        CardSetsController.instance.Refresh();
    }

    private void SlideTo(float y, float from)
    {
        slide?.Stop();
        bool leaves = y < 0f;
        slide = Tween.Run(
            this, SlideSeconds, t => drawer.AnchoredPosition = new Vector2(0f, from + ((y - from) * t)), Ease.OutCubic,
            done: () => Object.Active = !leaves);
    }
}
