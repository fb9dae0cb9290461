/*
 * A tile of the album that is built once and then reused for other cards. InitialCard stores which
 * card it shows, Place arranges the parts for a narrow or a wide tile, and Refresh fills them from
 * CardManager. The album calls Refresh again for its active tiles when the cards change. The
 * buttons act on the stored type and id, so they follow the tile to its next card.
 */
using Engine;
using Quorvi.Localization;

/// <summary>A card in the album, with its bonus and its buttons.</summary>
public sealed class CardItem : Component
{
    public const float Width = 163f;
    public const float Height = 240f;

    /// <summary>The size with a description beside the card.</summary>
    public const float WideWidth = 514f;
    public const float WideHeight = 194f;

    /// <summary>
    /// Leaves 54 of the narrow tile's 240 for the two lines of text or the upgrade button below the
    /// card.
    /// </summary>
    private const float CardHeight = 186f;
    private const float WordsLeft = 20f;

    private static readonly Surface flash = new() { Fill = [Color.White], Corner = Look.Px(14f) };

    public ActionButton upgradeBtn = null!;
    public ActionButton exchangeBtn = null!;

    private CardPlate card = null!;
    private ActionButton infoIcon = null!;
    private Shape words = null!;
    private Label description = null!;
    private Label about = null!;
    private Label state = null!;
    private Shape light = null!;
    private SoundSource upgradeSource = null!;

    public CardType type { get; private set; }

    public int id { get; private set; }

    public static CardItem Build(Transform? parent)
    {
        SceneObject o = SceneObject.Ui(nameof(CardItem), parent);
        CardItem item = o.Add<CardItem>().Sized(Width, Height);
        // The panel starts at 153, which is 10 under the card's right edge, and is 361 wide, so it
        // ends at 514, the full wide width. The description is indented by those 10 plus
        // WordsLeft, so its text starts at 183, in line with the labels that Place puts there.
        item.words = Pictures.Surface(o.Transform, Surfaces.Row, "Words").At(Width - 10f, 12f, WideWidth - Width + 10f, CardHeight - 24f);
        item.description = Texts.Add(item.words.Transform, "", Look.Name, align: Align.TopLeft, name: "Does").Filling(10f + WordsLeft, 13f, 14f, 70f).Wrapped();
        item.card = CardPlate.Create(o.Transform, Width, CardHeight).Put(0f, 0f);
        item.exchangeBtn = Corner(item, "Exchange", "ticket");
        item.exchangeBtn.Clicked += item.Exchange;
        item.infoIcon = Corner(item, "MythicInfo", "info");
        item.infoIcon.Clicked += item.SelectCardAndRefreshDescription;
        item.upgradeBtn = ActionButton.Create(o.Transform, "UpgradeCard", "", ButtonKind.Step, Look.Body);
        item.upgradeBtn.Clicked += item.UpgradeCard;
        item.about = Texts.Add(o.Transform, "", Look.Caption, Palette.Text2, name: "About");
        item.state = Texts.Add(o.Transform, "", Look.Second, name: "State").Heavy();
        item.light = Pictures.Surface(o.Transform, flash, "Flash").Put(0f, 0f);
        item.light.Rect.Size = item.card.Rect.Size;
        // The flash covers the card all the time and is just transparent until an upgrade.
        item.light.Color = Color.Clear;
        item.upgradeSource = Sounds.Add(o, "upgrade", GameMixer.Instance.Interface);
        return item;
    }

    /// <summary>Shows a card. The same item shows other cards on other pages.</summary>
    public void InitialCard(CardType cardType, int cardId)
    {
        (type, id) = (cardType, cardId);
        // Place goes first because Refresh writes the description only if Place has made its panel
        // active.
        Place(IsWide(cardType));
        Refresh();
    }

    /// <summary>
    /// Reads everything anew from CardManager and keeps nothing, so it can be called at any time
    /// after InitialCard. The upgrade button and the two labels take turns: they share the same
    /// space, and canRise decides which of them is active.
    /// </summary>
    public void Refresh()
    {
        CardManager cards = CardManager.Instance;
        card.Show(type, id);
        bool isKnown = cards.GetLevel(type, id) > 0;
        bool canRise = cards.CanUpgradeCard(type, id);
        var piece = new CardInformations(type, id);
        string next = CardLook.NextBonus(piece);
        upgradeBtn.Object.Active = canRise;
        state.Object.Active = !canRise;
        exchangeBtn.Object.Active = cards.GetCardsOnLevel(type, id) > 0;
        infoIcon.Object.Active = type == CardType.Mythic;
        about.Object.Active = !canRise;
        string what = CardLook.BonusName(type, id);
        upgradeBtn.Text = $"<icon=arrow-fat-up> {what} {next}";
        about.Text = isKnown ? what : LocalizationManager.GetText("cards_unknown");
        // A card the player doesn't have shows only the bonus it would bring, in a muted colour.
        // An owned one shows its present bonus together with the next.
        state.Text = !isKnown ? $"{what} {next}".In(Palette.Text2)
            : NextText.Of(CardLook.Bonus(piece), next);
        if (words.Object.Active)
            description.Text = CardLook.DescriptionOf(type, id);
    }

    /// <summary>Whether cards of this rarity have a description beside them. Only rarities with few cards have room for it.</summary>
    public static bool IsWide(CardType type) => type is CardType.Legendary or CardType.Mythic;

    public void UpgradeCard()
    {
        // Checked again at the click, since the button's visibility only reflects the last
        // Refresh.
        if (!CardManager.Instance.CanUpgradeCard(type, id))
            return;
        CardManager.Instance.UpgradeCard(type, id);
        PlayerPrefsController.SaveAll();
        upgradeSource.Play();
        Motion.Swell(card, 0.07f);
        // The opacity falls from 0.6 through 0.3 at t = 0.5 to 0, so the flash ends invisible and
        // needs no cleaning up.
        Tween.Run(light, 0.45, t => light.Color = Color.White.Fade(0.6f * (1f - t)), Ease.OutQuad);
    }

    public void Exchange()
    {
        Events.Log("booster_exchange", LogTo.Both, [new EventParameter("booster_type", type.ToString()), new EventParameter("booster_id", id)]);
        CardAlbumController.instance.exchangeController.Show(type, id);
    }

    /// <summary>Opens the popup of a mythic card: it has more to tell than there is room for in the album.</summary>
    public void SelectCardAndRefreshDescription()
    {
        if (type == CardType.Mythic)
            GUIController.instance.mythicCardInfoPopup.Show(id);
    }

    /// <summary>
    /// Sets position, alignment and font size for both shapes each time, because the tile may have
    /// had the other shape on the page before.
    /// </summary>
    private void Place(bool isWide)
    {
        words.Object.Active = isWide;
        about.Align = state.Align = isWide ? Align.Left : Align.Center;
        state.FontSize = isWide ? Look.Section : Look.Second;
        about.FontSize = isWide ? Look.Second : Look.Caption;
        float left = Width + WordsLeft;
        if (isWide)
        {
            about.At(left, 110f, 200f, 20f);
            state.At(left, 130f, 200f, 30f);
            upgradeBtn.At(left, 114f, 216f, 48f);
            infoIcon.At(WideWidth - 62f, 114f, 48f, 48f);
            // Mythic cards have the info button at 452, so this one moves to 398 and ends 6 before
            // it. Legendary cards have no info button, and this one takes its place at 452.
            exchangeBtn.At(WideWidth - (type == CardType.Mythic ? 116f : 62f), 114f, 48f, 48f);
            return;
        }
        // The labels fill 188 to 227, and the upgrade button covers 183 to 225, overlapping the
        // card by 3. The info button gets no place here, as it is active only for mythic cards,
        // which are wide.
        about.At(0f, CardHeight + 2f, Width, 18f);
        state.At(0f, CardHeight + 19f, Width, 22f);
        upgradeBtn.At(4f, CardHeight - 3f, Width - 8f, 42f);
        exchangeBtn.Held(Align.TopRight, 9f, 96f, 33f, 32f);
    }

    private static ActionButton Corner(CardItem item, string name, string icon)
    {
        ActionButton button = ActionButton.Create(item.Transform, name, $"<icon={icon}>", size: Look.Section).Sized(33f, 32f);
        button.Label.Filling(2f, 1f, 2f, 2f);
        TapRoom.Around(button, 6f, 6f);
        return button;
    }
}
