/*
 * Builds and drives one row of the crew list. Build creates the parts and connects the taps; Init
 * then assigns a member and fills in the texts. The row keeps a copy of the member's state, which
 * drives the price and the button, while levels, points and purchases go through AscendManager. A
 * tap on the button buys a level there and redraws the row from the returned state. The caller
 * must set infoPopup, because Build leaves it empty and ShowPopup uses it.
 */
using Engine;
using Quorvi.Localization;

/// <summary>A hired member in the crew tab: face, level, bonuses, and the button that trains the member.</summary>
public sealed class AscendTeamMemberItem : Component
{
    public const float RowHeight = 82f;

    /// <summary>
    /// Kept free on the right for the button, which takes 13 + 112 = 125 units, so 17 remain
    /// between it and the area that opens the popup.
    /// </summary>
    private const float ButtonRoom = 142f;
    private const float TrainSeconds = 0.3f;
    private const float FarewellSeconds = 0.7f;

    public AscendBase ascendBase;
    public Image portrait = null!;
    public TMProLocalizedLabel nameText = null!;
    public Chip level = null!;
    public Label bonus = null!;
    public Label softBonus = null!;
    public ActionButton buyButton = null!;
    public InfoPopupController infoPopup = null!;
    public SoundSource upgradeSound = null!;

    private Label nameLabel = null!;
    private UiGroup group = null!;
    private Shape flash = null!;

    public int Id => ascendBase.upgradeid;

    public static AscendTeamMemberItem Build(Transform list)
    {
        SceneObject o = SceneObject.Ui("Member", list);
        var row = o.Add<AscendTeamMemberItem>().Sized(514f, RowHeight);
        o.Add<Shape>().Surface = Surfaces.Row;
        row.group = o.Add<UiGroup>();
        row.group.FadesAsOne = false;
        row.flash = Pictures.Surface(o.Transform, new Surface { Fill = [Color.White], Corner = Surfaces.Row.Corner }, "Flash").Filling();
        row.flash.Color = Color.Clear;
        SceneObject what = SceneObject.Ui("What", o.Transform).Filling(right: ButtonRoom);
        row.portrait = Pictures.Icon(what.Transform, "crew-1").At(13f, 11f, 60f, 60f);
        row.nameLabel = Texts.Add(what.Transform, "", Look.Name).At(85f, 9f, 200f, 22f);
        row.nameText = row.nameLabel.Localize("");
        row.level = Chip.Create(what.Transform, "");
        row.bonus = Texts.Add(what.Transform, "", Look.Second).At(85f, 32f, 282f, 20f);
        row.softBonus = Texts.Add(what.Transform, "", Look.Second).At(85f, 52f, 282f, 20f);
        row.buyButton = ActionButton.Create(o.Transform, "Train", "", ButtonKind.Step).Held(Align.Right, 13f, 0f, 112f, 52f);
        TapRoom.Around(row.buyButton, 12f, (RowHeight - 52f) / 2f);
        row.upgradeSound = Sounds.Add(o, "upgrade", GameMixer.Instance.Interface);
        row.buyButton.Clicked += row.BuyUpgradeAscend;
        what.Add<Button>().Clicked += row.ShowPopup;
        return row;
    }

    public void Init(AscendBase member)
    {
        // Must come first, because Id is read from this copy. The name must also be set before
        // UpdateAscendValues, which measures it to place the level.
        ascendBase = member;
        Object.Name = "Member_" + member.type;
        buyButton.Object.Name = "Train_" + member.type;
        nameText.Refresh(CrewTexts.NameId(Id));
        portrait.Picture = SpriteHolder.instance.GetAscendIcon(Id);
        UpdateAscendValues();
    }

    /// <summary>
    /// Fetches the member's state again before drawing. UpdateAscendValues alone would keep the old
    /// price, because ascendBase is a copy.
    /// </summary>
    public void UpdateAscendCost()
    {
        ascendBase = AscendManager.GetAscendBaseById(Id);
        UpdateAscendValues();
    }

    public void UpdateAscendValues()
    {
        level.Text = CrewTexts.Level(Id);
        // The level follows the name, whose width is divided by Look.Unit to get layout units: a
        // name 120 units wide puts it at 85 + 120 + 10 = 215.
        level.Put(85f + (nameLabel.TextSize.X / Look.Unit) + 10f, 9f);
        bonus.Text = $"{$"<icon={CrewTexts.Icon(Id)}>".In(Palette.Ice)} {CrewTexts.Title(Id)} {CrewTexts.Bonus(Id, AscendManager.GetAscendBonus(ascendBase.type))}";
        softBonus.Text = $"<icon=cash> {LocalizationManager.GetText("ascend_upgrade_bonus2_title")} {CrewTexts.Cash(AscendManager.GetAscendUpgradeBonusSoft(Id))}";
        BigNumber price = ascendBase.ascendUpgradeCost;
        // The price is 0 when no further level can be bought, so this also keeps the division
        // below from dividing by 0.
        if (price <= 0)
        {
            buyButton.Interactable = false;
            buyButton.Set(Offer.Done, LocalizationManager.GetText("skills_max"));
            return;
        }
        BigNumber points = PlayerAmountController.Instance.AscendAmount;
        bool affordable = points >= price;
        buyButton.Interactable = true;
        // The last argument is the share of the price that the player has: 30 points of 120 give
        // 0.25.
        buyButton.Set(affordable ? Offer.Ready : Offer.TooDear, "<icon=ascend> " + price.GetAmount(), affordable ? 1f : (float)(points / price).GetValue());
    }

    /// <summary>Trains the member. The new level counts at once; the flash only shows it.</summary>
    public void BuyUpgradeAscend()
    {
        int before = ascendBase.upgradelv;
        AscendBase trained = AscendManager.UpgradeAscend(Id);
        // UpgradeAscend returns the state even if it bought nothing, so only a changed level shows
        // that training took place.
        if (trained.upgradelv == before)
            return;
        AscendManager.Report("crew_member_level", Id);
        ascendBase = trained;
        upgradeSound.Play();
        Motion.Swell(portrait, 0.18f);
        Tween.Run(flash, TrainSeconds + 0.1f, t => flash.Color = Palette.Mint.Fade(0.6f * (1f - t)));
        UpdateAscendValues();
    }

    public void ShowPopup()
    {
        infoPopup.Init(this);
        infoPopup.Show();
    }

    /// <summary>Makes the row shine for a moment, after it was added to the list.</summary>
    public void Welcome() => Tween.Run(flash, 1.4, t => flash.Color = Palette.Amber.Fade(0.7f * (1f - t)));

    /// <summary>Fades the row out, then destroys it.</summary>
    public void Remove(System.Action done)
    {
        // Stops taps during the fade. For a member already fired, UpgradeAscend would return level
        // 0, and the changed level would count as training.
        group.Interactable = false;
        Tween.Run(
            this, FarewellSeconds,
            t =>
            {
                group.Opacity = 1f - t;
                // The height shrinks slowly at first, then faster: halfway the opacity is 0.5, but
                // the height is still 82 × 0.75 = 61.5.
                Rect.Height = Look.Px(RowHeight * (1f - (t * t)));
            },
            done: () =>
            {
                Object.Destroy();
                done();
            });
    }
}
