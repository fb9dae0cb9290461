using Engine;
using Quorvi.Localization;

/// <summary>Shows the bonuses of one crew member, now and at the next level. A button fires the member.</summary>
public sealed class InfoPopupController : Popup
{
    /// <summary>The row of the member that this popup shows.</summary>
    public AscendTeamMemberItem ascend = null!;
    public SellPopupController sellPopup = null!;
    public AscendTeamMemberItemsController ascendController = null!;
    public Image icon = null!;
    public Label levelText = null!;
    public TMProLocalizedLabel title = null!;
    public TMProLocalizedLabel description = null!;
    public FactRow bonus1 = null!;
    public FactRow bonus2 = null!;
    public FactRow card = null!;

    protected override WindowHolds Holds => WindowHolds.Popup | WindowHolds.Padlocks;

    internal static InfoPopupController Build(Transform parent, AscendTeamMemberItemsController pane)
    {
        var popup = Make<InfoPopupController>(parent, "", 450f, 384f);
        popup.ascendController = pane;
        Transform inside = popup.frame.Frame.Transform;
        popup.title = popup.frame.Title.Localize("");
        popup.icon = Pictures.Icon(inside, "crew-1").At(20f, 44f, 104f, 104f);
        popup.levelText = Texts.Add(inside, "", Look.Section).At(140f, 46f, 290f, 28f);
        popup.description = Texts.Add(inside, "", Look.Body, Palette.Text2, Align.TopLeft).At(140f, 78f, 290f, 70f).Wrapped().Localize("");
        popup.bonus1 = FactRow.Create(inside, "star", 164f);
        popup.bonus2 = FactRow.Create(inside, "coin-vertical", 206f);
        popup.card = FactRow.Create(inside, "cards", 248f);
        popup.AddButtons(
            ("CrewFire", "ascend_fire", ButtonKind.Danger, popup.ShowInfo),
            ("CrewInfoOk", "popup_ok", ButtonKind.Main, popup.Close));
        popup.sellPopup = SellPopupController.Build(parent);
        return popup;
    }

    public void Init(AscendTeamMemberItem row)
    {
        ascend = row;
        int id = row.Id;
        int level = AscendManager.LevelWithCard(id);
        title.Refresh(CrewTexts.NameId(id));
        description.Refresh(CrewTexts.DescriptionId(id));
        icon.Picture = SpriteHolder.instance.GetAscendIcon(id);
        int own = AscendManager.GetAscendUpgradeLv(id);
        levelText.Text = LocalizationManager.GetText("ascend_level_of", NumberText.Of(own), NumberText.Of(int.Max(own, AscendManager.GetMaxLevel(id))));
        string max = LocalizationManager.GetText("skills_max");
        float next = AscendManager.GetAscendBonus(id, level + 1);
        bonus1.Icon.Picture = Icons.Get(CrewTexts.Icon(id));
        bonus1.Set(CrewTexts.Title(id), CrewTexts.Bonus(id, AscendManager.GetAscendBonus(id, level)), next == 0f ? max : CrewTexts.Bonus(id, next));
        float nextCash = AscendManager.GetAscendUpgradeBonusSoftForNextLevel(id);
        bonus2.Set(
            LocalizationManager.GetText("ascend_upgrade_bonus2_title"),
            CrewTexts.Cash(AscendManager.GetAscendUpgradeBonusSoft(id)),
            nextCash == 0f ? max : CrewTexts.Cash(nextCash));
        card.Set(LocalizationManager.GetText("ascend_card"), "+" + CardManager.Instance.GetLevel(CardType.Epic, id).ToString());
    }

    public void Show() => Open();

    /// <summary>Asks whether the member shall really be fired, and shows the price and the refund.</summary>
    public void ShowInfo()
    {
        sellPopup.SetInfo(AscendManager.GetAscendSellPrice(), AscendManager.GetAscendAllCosts(ascend.Id));
        sellPopup.portrait.Picture = icon.Picture;
        sellPopup.Show();
        sellPopup.yesButtonAction = Sell;
    }

    public void DontSell() => sellPopup.Close();

    /// <summary>Takes the price, gives the refund and fires the member, all in one frame. The row fades out afterwards.</summary>
    public void Sell()
    {
        if (ascendController.animActive)
            return;
        sellPopup.Close();
        int id = ascend.Id;
        BigNumber price = AscendManager.GetAscendSellPrice();
        PlayerAmountController wallet = PlayerAmountController.Instance;
        if (!AscendManager.HasAscendMember(id) || !(wallet.PremiumAmount >= price))
            return;
        AscendManager.Report("crew_member_fire", id);
        Sounds.Play("fire");
        BigNumber refund = AscendManager.GetAscendAllCosts(id);
        // Remove the row before anything changes, so that it still shows the old values while it fades out.
        ascendController.RemoveAscendTeamMemberItem(id);
        wallet.PremiumAmount -= price;
        wallet.AscendAmount += refund;
        // This must come after all other changes to the save, because it sends the save to the service.
        AscendManager.SellAscend(id);
        ascendController.UpdateHireMemberField();
        Close();
    }
}
