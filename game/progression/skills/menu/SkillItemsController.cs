/*
 * Runs the skills tab. Build lays out the pane, the ascend strip and the details popup, and Init
 * later adds the rows, which need the skills' levels and the race's skill objects. While the tab
 * is open, it listens to the player's soft currency and refreshes the buy buttons on each change;
 * Close and OnDestroyed end that.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The skills tab: a row for each race skill, and below them the strip that opens the ascend window.</summary>
public sealed class SkillItemsController : MenuObject
{
    private const float StripHeight = 62f;

    /// <summary>The rows, in the order of <see cref="SkillID"/>.</summary>
    public readonly List<SkillItem> skills = [];

    public RectTransform verticalLayoutGroup = null!;
    public PremiumTopBar amounts = null!;
    public SkillInfoPane skillInfo = null!;
    /// <summary>
    /// If this is null, a tap on the strip does nothing.
    /// </summary>
    public AscendPaneController? ascendPane;
    public AscendButtonController ascendButton = null!;

    public static SkillItemsController? instance => World.One<SkillItemsController>();

    internal static void Build(IngameParts parts)
    {
        SceneObject o = parts.Menu.skillsMenu;
        SkillItemsController pane = Make<SkillItemsController>(o);
        // The bar with the amounts belongs to the basic upgrades tab, so that tab must be built
        // before this one.
        pane.amounts = parts.Menu.basicUpgrades.Need<BasicUpgradeItemsController>().amounts;
        Texts.Add(o.Transform, "", Look.PanelTitle).At(18f, 18f, 330f, 32f).Localize("menu_skills");
        Texts.Add(o.Transform, "", Look.Second, Palette.Text2).At(18f, 49f, 390f, 20f).Localize("skills_hint");
        pane.scrollRect = ScrollList.Create(o.Transform, spacing: 7f, side: 13f, bottom: 12f).Filling(top: 76f, bottom: TabBar.Height - 4f);
        pane.verticalLayoutGroup = pane.scrollRect.Content!;
        pane.ascendButton = AscendButtonController.Build(pane.verticalLayoutGroup).Sized(514f, StripHeight);
        pane.ascendButton.button.Clicked += () => pane.AscendReset(force: false);
        pane.skillInfo = SkillInfoPane.Build(parts.Popups);
    }

    /// <summary>
    /// Call this once: a second call would add all rows again.
    /// </summary>
    public void Init()
    {
        for (int id = 0; id < SkillsDataContainer.Instance.GetSkillsCount(); id++)
        {
            SkillItem row = SkillItem.Build(verticalLayoutGroup);
            row.skillInfo = skillInfo;
            row.Init(id);
            skills.Add(row);
        }
        // The strip was created in Build, before the rows, and has to move behind them to stand at
        // the bottom.
        ascendButton.Transform.SetAsLastSibling();
    }

    public override void Show()
    {
        base.Show();
        amounts.Show();
        // Levels and cards may have changed while the tab was closed, so whole rows are redrawn
        // here, not just their buttons.
        RefreshSkills();
        ascendButton.Refresh();
        // Removing the handler first keeps it from being added twice if Show is called again
        // without Close.
        Unsubscribe();
        PlayerAmountController.Instance.SoftAction += RefreshButtons;
    }

    public override void Close()
    {
        base.Close();
        Unsubscribe();
        amounts.Close();
    }

    public void RefreshButtons()
    {
        foreach (SkillItem row in skills)
            row.Refresh();
    }

    public void RefreshSkills()
    {
        foreach (SkillItem row in skills)
            row.UpdateValues();
    }

    public SkillItem GetSkillItem(int index) => skills[index];

    /// <summary>Opens the ascend window.</summary>
    public void AscendReset(bool force) => ascendPane?.Show(force);

    /// <summary>
    /// The event belongs to another object, which would otherwise go on calling the destroyed tab.
    /// </summary>
    protected override void OnDestroyed() => Unsubscribe();

    private void Unsubscribe() => PlayerAmountController.Instance.SoftAction -= RefreshButtons;
}
