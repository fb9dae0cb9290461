using Engine;
using Quorvi.Localization;

/// <summary>A card in the album: below it stands what the next level gives, on a button once there are copies enough.</summary>
public sealed class CardItem : Component
{
    public const float Width = 163f;
    public const float Height = 240f;

    private const float CardHeight = 186f;

    private static readonly Surface flash = new() { Fill = [Color.White], Corner = Look.Px(14f) };

    public ActionButton upgradeBtn = null!;
    public ActionButton exchangeBtn = null!;

    private CardPlate card = null!;
    private ActionButton infoIcon = null!;
    private Label state = null!;
    private Shape light = null!;
    private SoundSource upgradeSource = null!;

    public CardType type { get; private set; }

    public int id { get; private set; }

    public static CardItem Build(Transform? parent)
    {
        SceneObject o = SceneObject.Ui(nameof(CardItem), parent);
        CardItem item = o.Add<CardItem>().Sized(Width, Height);
        item.card = CardPlate.Create(o.Transform, Width, CardHeight).Put(0f, 0f);
        item.exchangeBtn = Corner(item, "Exchange", "ticket");
        item.exchangeBtn.Clicked += item.Exchange;
        item.infoIcon = Corner(item, "MythicInfo", "info");
        item.infoIcon.Held(Align.TopLeft, 9f, 96f, 33f, 32f);
        item.infoIcon.Clicked += item.SelectCardAndRefreshDescription;
        item.upgradeBtn = ActionButton.Create(o.Transform, "UpgradeCard", "", ButtonKind.Step, Look.Body).At(4f, CardHeight - 3f, Width - 8f, 42f);
        item.upgradeBtn.Clicked += item.UpgradeCard;
        item.state = Texts.Add(o.Transform, "", Look.Second, Palette.Text2, Align.Center, "State").At(0f, CardHeight + 8f, Width, 24f);
        item.state.Bold = true;
        item.light = Pictures.Surface(o.Transform, flash, "Flash").Put(0f, 0f);
        item.light.Rect.Size = item.card.Rect.Size;
        item.light.Color = Color.Clear;
        item.upgradeSource = Sounds.Add(o, "upgrade", GameMixer.Instance.Interface);
        return item;
    }

    /// <summary>Shows a card; the same place shows others on other pages.</summary>
    public void InitialCard(CardType cardType, int cardId)
    {
        (type, id) = (cardType, cardId);
        Refresh();
    }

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
        if (canRise)
            upgradeBtn.Text = "<icon=arrow-fat-up> " + next;
        else if (!isKnown)
            state.Text = LocalizationManager.GetText("cards_unknown");
        else
            state.Text = $"<color=#F4F6FF>{CardLook.Bonus(piece)}</color>" + (next.Length > 0 ? $" <icon=arrow-right> <color=#5BE8B8>{next}</color>" : "");
    }

    public void UpgradeCard()
    {
        if (!CardManager.Instance.CanUpgradeCard(type, id))
            return;
        CardManager.Instance.UpgradeCard(type, id);
        PlayerPrefsController.SaveAll();
        upgradeSource.Play();
        Motion.Swell(card, 0.07f);
        Tween.Run(light, 0.45, t => light.Color = Color.White.Fade(0.6f * (1f - t)), Ease.OutQuad);
    }

    public void Exchange()
    {
        Events.Log("booster_exchange", LogTo.Both, [new EventParameter("booster_type", type.ToString()), new EventParameter("booster_id", id)]);
        CardAlbumController.instance.exchangeController.Show(type, id);
    }

    /// <summary>A mythic card needs more words than a tile has room for.</summary>
    public void SelectCardAndRefreshDescription()
    {
        if (type == CardType.Mythic)
            GUIController.instance.mythicCardInfoPopup.Show(id);
    }

    private static ActionButton Corner(CardItem item, string name, string icon)
    {
        ActionButton button = ActionButton.Create(item.Transform, name, $"<icon={icon}>", size: Look.Section).Held(Align.TopRight, 9f, 96f, 33f, 32f);
        button.Label.Filling(2f, 1f, 2f, 2f);
        TapRoom.Around(button, 6f, 6f);
        return button;
    }
}
