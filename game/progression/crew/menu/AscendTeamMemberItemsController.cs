using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Localization;

/// <summary>The crew tab: all hired members, and above them the card that hires a new one.</summary>
public sealed class AscendTeamMemberItemsController : MenuObject
{
    private const float HireHeight = 98f;

    /// <summary>The most members with which the picture of hills is shown. A longer list would cover it.</summary>
    private const int RowsOverHills = 2;

    private static readonly Surface hireFace = new()
    {
        Run = FillRun.Right,
        Fill = [Color.Hex(0x2F62C9), Color.Hex(0x3D46B0), Color.Hex(0x5B3AA0)],
        Corner = Look.Px(16f),
        Line = Color.Hex(0x9CC4FF),
        LineWidth = Look.Px(2f),
    };

    public readonly List<AscendTeamMemberItem> ascendTeamMemberItems = [];

    public RectTransform verticalLayoutGroup = null!;
    public PremiumTopBar amounts = null!;
    public SceneObject hireNewMemberField = null!;
    public ActionButton hireButton = null!;
    public InfoPopupController infoPopup = null!;
    public HireTheCrewCardsScript hireNewMemberAnim = null!;

    /// <summary>Whether the row of a fired member is still fading out. Until it is gone, no other member can be fired.</summary>
    public bool animActive;

    private Label hired = null!;
    private Label hireHint = null!;
    private SceneObject nobody = null!;

    /// <summary>The faces of the members that can be hired, shown while the crew is empty.</summary>
    private Grid faces = null!;

    /// <summary>A picture for the empty room below a small crew.</summary>
    private SceneObject hills = null!;

    public static AscendTeamMemberItemsController? instance => World.One<AscendTeamMemberItemsController>();

    internal static AscendTeamMemberItemsController Build(IngameParts parts)
    {
        SceneObject o = parts.Menu.ascendUpgrades;
        AscendTeamMemberItemsController pane = Make<AscendTeamMemberItemsController>(o);
        pane.amounts = PremiumTopBar.Build(parts.Gui.Transform, UnitType.Ascend);
        pane.amounts.Transform.SiblingIndex = parts.Menu.basicUpgrades.Need<BasicUpgradeItemsController>().amounts.Transform.SiblingIndex;
        Texts.Add(o.Transform, "", Look.PanelTitle).At(18f, 18f, 330f, 32f).Localize("menu_crew");
        pane.hired = Texts.Add(o.Transform, "", Look.Second, Palette.Text2).At(18f, 49f, 390f, 20f);
        pane.hills = NightHills.Create(o.Transform).LowerStrip(TabBar.Height - 4f, 165f).Object;
        pane.scrollRect = ScrollList.Create(o.Transform, spacing: 8f, side: 13f).Filling(top: 76f, bottom: TabBar.Height - 4f);
        pane.verticalLayoutGroup = pane.scrollRect.Content!;
        pane.BuildHire();
        pane.nobody = SceneObject.Ui("Nobody", pane.verticalLayoutGroup);
        pane.nobody.Rect.Size = Look.Px(514f, 270f);
        Texts.Add(pane.nobody.Transform, "", Look.Body, Palette.Text2, Align.Center).Strip(8f, 44f, 10f, 10f).Wrapped().Localize("ascend_nobody");
        pane.faces = SceneObject.Ui("Faces", pane.nobody.Transform).Add<Grid>().Filling(top: 62f);
        pane.faces.CellSize = Look.Px(54f, 54f);
        pane.faces.Spacing = Look.Px(8f, 8f);
        pane.faces.Align = Align.Top;
        pane.faces.Object.Add<UiGroup>().Opacity = 0.4f;
        pane.infoPopup = InfoPopupController.Build(parts.Popups, pane);
        pane.hireNewMemberAnim = HireTheCrewCardsScript.Build(parts.Shows);
        pane.hireNewMemberAnim.Seen += pane.ShowNewMembers;
        return pane;
    }

    public void Init()
    {
        foreach (AscendBase member in AscendManager.GetAscends())
            AddRow(member);
        UpdateHireMemberField();
        PlayerAmountController.Instance.AscendAction += OnPoints;
    }

    public override void Show()
    {
        base.Show();
        amounts.Show();
        foreach (AscendTeamMemberItem row in ascendTeamMemberItems)
            row.UpdateAscendCost();
        UpdateHireMemberField();
    }

    public override void Close()
    {
        base.Close();
        amounts.Close();
    }

    /// <summary>Updates the card that hires. It is there as long as there are members to hire.</summary>
    public void UpdateHireMemberField()
    {
        List<int> free = AscendManager.GetNotOwnedAscendUpgradesIds();
        int left = free.Count;
        hired.Text = LocalizationManager.GetText("ascend_hired", NumberText.Of(AscendManager.GetOwnedAscendsCount()), NumberText.Of(AscendManager.GetCrewSize()));
        int rows = ascendTeamMemberItems.Count(static row => row.Object.Active) + (animActive ? 1 : 0);
        nobody.Active = rows == 0;
        if (nobody.Active && faces.Transform.ChildCount == 0)
            free.ForEach(id => Pictures.Icon(faces.Transform, "crew-1").Picture = SpriteHolder.instance.GetAscendIcon(id));
        hills.Active = rows <= RowsOverHills;
        hireNewMemberField.Active = left > 0;
        if (left == 0)
            return;
        // The last member has a name. But it would tell who is on the card that the player hasn't turned yet.
        bool isKnown = ascendTeamMemberItems.TrueForAll(static row => row.Object.Active);
        hireHint.Text = left > 1 ? LocalizationManager.GetText("ascend_hire_hint", NumberText.Of(left)) : isKnown ? LocalizationManager.GetText(CrewTexts.NameId(free[0])) : "";
        AscendManager.GetNewAscendCost(out BigNumber price);
        BigNumber points = PlayerAmountController.Instance.AscendAmount;
        bool affordable = points >= price;
        hireButton.Set(affordable ? Offer.Ready : Offer.TooDear, "<icon=ascend> " + AscendManager.ShownPrice(price).GetAmount(), affordable ? 1f : (float)(points / price).GetValue());
    }

    public void RefreshAscendMembers()
    {
        foreach (AscendTeamMemberItem row in ascendTeamMemberItems)
            row.UpdateAscendValues();
    }

    public void HireNewAscendMember()
    {
        if (AscendManager.CanBuyNewAscend())
            Reveal(AscendManager.BuyNewAscend(force: false));
    }

    /// <summary>Hires a random member for free. The animation that reveals the member waits its turn in <see cref="PurchaseShow"/>.</summary>
    public static void AddFreeAscendMember()
    {
        int id = AscendManager.BuyNewAscend(force: true);
        PurchaseShow.Add(() => instance?.Reveal(id));
    }

    /// <summary>Adds a new member at the top of the list.</summary>
    public void AddAscendTeamMemberItem(int id)
    {
        AscendTeamMemberItem row = AddRow(AscendManager.GetAscendBaseById(id));
        row.Transform.SiblingIndex = hireNewMemberField.Transform.SiblingIndex + 1;
        row.Welcome();
        UpdateHireMemberField();
    }

    /// <summary>Removes a fired member from the list.</summary>
    public void RemoveAscendTeamMemberItem(int id)
    {
        if (ascendTeamMemberItems.Find(row => row.Id == id) is not { } leaving)
            return;
        animActive = true;
        ascendTeamMemberItems.Remove(leaving);
        leaving.Remove(() =>
        {
            animActive = false;
            UpdateHireMemberField();
        });
    }

    protected override void OnDestroyed() => PlayerAmountController.Instance.AscendAction -= OnPoints;

    private void OnPoints()
    {
        RefreshAscendMembers();
        UpdateHireMemberField();
    }

    /// <summary>Shows who was hired. The member's row is hidden until the player has seen the card.</summary>
    private void Reveal(int id)
    {
        if (id <= 0)
            return;
        ascendTeamMemberItems.Find(row => row.Id == id)?.Object.Active = false;
        UpdateHireMemberField();
        hireNewMemberAnim.StartAnim(id);
    }

    private void ShowNewMembers()
    {
        foreach (AscendTeamMemberItem row in ascendTeamMemberItems)
        {
            if (row.Object.Active)
                continue;
            row.Object.Active = true;
            row.Welcome();
        }
        UpdateHireMemberField();
    }

    private AscendTeamMemberItem AddRow(AscendBase member)
    {
        AscendTeamMemberItem row = AscendTeamMemberItem.Build(verticalLayoutGroup);
        row.infoPopup = infoPopup;
        row.Init(member);
        ascendTeamMemberItems.Add(row);
        return row;
    }

    private void BuildHire()
    {
        Shape face = Pictures.Surface(verticalLayoutGroup, hireFace, "Hire").Sized(514f, HireHeight);
        hireNewMemberField = face.Object;
        for (int i = 0; i < 3; i++)
        {
            Shape card = Pictures.Surface(face.Transform, CardWheel.SmallBack, "Card").At(20f + (i * 16f), 14f, 50f, 68f);
            card.Transform.LocalEulerAngles = new System.Numerics.Vector3(0f, 0f, 10f - (i * 12f));
            if (i == 2)
                Texts.Add(card.Transform, "?", Look.WindowTitle, Color.Hex(0x33407C), Align.Center).Filling();
        }
        Texts.Add(face.Transform, "", Look.Section).At(122f, 25f, 250f, 26f).Localize("ascend_hire");
        hireHint = Texts.Add(face.Transform, "", Look.Second).At(122f, 52f, 250f, 20f);
        hireButton = ActionButton.Create(face.Transform, "HireCrew", "", ButtonKind.Main).Held(Align.Right, 14f, 1f, 108f, 54f);
        hireButton.Clicked += HireNewAscendMember;
    }
}
