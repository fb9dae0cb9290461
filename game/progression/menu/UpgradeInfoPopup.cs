/*
 * Shows one car part at a time in a window that Build lays out once and Show fills again for each
 * part. Show refreshes the header, the milestone tiles and the rows of facts, then opens the
 * window. The figures are read at that moment from the part levels, the bought milestones and the
 * cards, so a later change appears only after another refresh. Tiles count from 0, while
 * milestones count from 1.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>Everything about one part: its level, its cards and its milestones. The bought milestones are marked.</summary>
public sealed class UpgradeInfoPopup : Popup
{
    private const int Milestones = 10;
    private const int InRow = 5;
    private const float Width = 460f;
    /// <summary>
    /// The rows of facts start here, below the tiles: the second row of tiles ends at 130 + 91 + 84
    /// = 305.
    /// </summary>
    private const float SumsTop = 320f;
    private const float SumStep = 40f;
    private const float ButtonHeight = 88f;

    public TMProLocalizedLabel nameText = null!;
    public Label levelText = null!;
    public Label progressText = null!;
    public Label commonText = null!;
    public Label rareText = null!;
    public IconTile icon = null!;
    public UpgradeInfo[] list = [];

    private FactRow[] sums = [];

    /// <summary>Rows with the bonuses of the part's common and rare card.</summary>
    private FactRow[] cards = [];

    protected override WindowHolds Holds => WindowHolds.Popup | WindowHolds.Padlocks;

    public static UpgradeInfoPopup Build(Transform parent)
    {
        const float Side = 18f;
        const float Gap = 7f;
        const float Height = 84f;
        const float Tile = (Width - (2f * Side) - ((InRow - 1) * Gap)) / InRow;
        var popup = Make<UpgradeInfoPopup>(parent, "", Width, SumsTop);
        Transform inside = popup.frame.Frame.Transform;
        popup.nameText = popup.frame.Title.Localize("");
        popup.icon = IconTile.Create(inside, "part-engine").At(22f, 44f, 72f, 72f);
        popup.levelText = Texts.Add(inside, "", Look.Section).At(110f, 50f, 320f, 28f);
        popup.progressText = Texts.Add(inside, "", Look.Body, Palette.Text2).At(110f, 80f, 320f, 24f);
        popup.commonText = Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Right).Held(Align.TopRight, 96f, 80f, 60f, 24f);
        popup.rareText = Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Right).Held(Align.TopRight, 22f, 80f, 70f, 24f);
        popup.list = new UpgradeInfo[Milestones];
        // The remainder gives the column and the quotient the row: tile 7 is in column 2 of row 1,
        // at 18 + 2 * 86.2 = 190.4 across and 130 + 91 = 221 down.
        for (int i = 0; i < Milestones; i++)
            popup.list[i] = UpgradeInfo.Build(inside).At(Side + (i % InRow * (Tile + Gap)), 130f + (i / InRow * (Height + Gap)), Tile, Height);
        // One row for each entry of MilestoneKind.All, in the same order, since RefreshFacts finds
        // the kind of a row by its index.
        popup.sums = System.Array.ConvertAll(MilestoneKind.All, kind => FactRow.Create(inside, kind.Icon, 0f, Side));
        popup.cards = [FactRow.Create(inside, "cards", 0f, Side), FactRow.Create(inside, "cards", 0f, Side)];
        popup.AddButton("UpgradeInfoOk", "popup_ok", popup.Close);
        return popup;
    }

    public void Show(BasicUpgradeType type)
    {
        RefreshUpBar(type);
        for (int i = 0; i < list.Length; i++)
            Refresh(type, i);
        RefreshFacts((int)type);
        Open();
    }

    /// <summary>
    /// Fills only the header, so it can be called without touching the tiles or the rows of facts.
    /// </summary>
    public void RefreshUpBar(BasicUpgradeType type)
    {
        int part = (int)type;
        BasicUpgradeParameter current = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(type);
        nameText.Refresh(UpgradeTexts.TitleId(type));
        icon.SetIcon(PartKind.Of(type).Icon);
        icon.Color = PartKind.Of(type).Color;
        levelText.Text = LocalizationManager.GetText("basicupgrades_upgrade_lvl", NumberText.Of(current.lv));
        // The part's own milestones and its common card multiply each other: a gear score of 100
        // with bonuses of 0.2 and 0.5 gives 100 * 1.2 * 1.5 = 180. Milestones for all parts are
        // left out here, though they count in the total of BasicUpgradeParametersManager.
        BigNumber strength = current.gearScore
            * (1f + BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.Performance, part))
            * (1f + CardManager.Instance.GetBonus(CardType.Normal, part));
        progressText.Text = "PR " + strength.GetAmount();
        commonText.Text = UpgradeTexts.CardLevel(CardType.Normal, type);
        rareText.Text = UpgradeTexts.CardLevel(CardType.Rare, type);
    }

    public void Refresh(BasicUpgradeType type, int index)
    {
        int part = (int)type;
        BasicUpgradeSkillBonusType kind = BasicUpgradeSkillsManager.GetBonusType(part, index + 1);
        // The level lookup takes the milestone number plus one, hence index + 2 for the tile at
        // index. With 3 milestones bought, tile 2 gets ahead = -1 (bought), tile 3 gets 0 (next)
        // and tile 4 gets 1.
        list[index].Show(
            kind,
            BasicUpgradeSkillsManager.GetBonus(part, index + 1),
            BasicUpgradeSkillsManager.GetReqLevelForLevel(part, index + 2),
            ahead: index - BasicUpgradeSkillsManager.GetLevel(part));
    }

    /// <summary>
    /// Gives "" when the part has no milestone at that index, because the kind is then None.
    /// </summary>
    public string GetUpgradeNameId(BasicUpgradeType type, int index) =>
        UpgradeTexts.PopupMilestoneId(BasicUpgradeSkillsManager.GetBonusType((int)type, index + 1));

    /// <summary>Shows for each kind of milestone the bonus so far and the full bonus, then the bonuses of the part's cards.</summary>
    private void RefreshFacts(int part)
    {
        // Counts the visible rows of both groups, so that they close up without gaps and the
        // window's height can follow.
        int shown = 0;
        for (int i = 0; i < sums.Length; i++)
        {
            MilestoneKind kind = MilestoneKind.All[i];
            float all = 0f;
            // Adds up the milestones of this kind whether bought or not; numbers past the part's
            // list add 0.
            for (int milestone = 1; milestone <= list.Length; milestone++)
                all += BasicUpgradeSkillsManager.GetBonusType(part, milestone) == kind.Type ? BasicUpgradeSkillsManager.GetBonus(part, milestone) : 0f;
            // A kind that the part has no milestones for takes no row.
            sums[i].Object.Active = all > 0f;
            if (all == 0f)
                continue;
            float now = BasicUpgradeSkillsManager.GetAllBonus(kind.Type, part);
            Place(sums[i], shown++);
            sums[i].Set(LocalizationManager.GetText(UpgradeTexts.PopupMilestoneId(kind.Type)), $"{kind.Write(now)} {("/ " + kind.Write(all)).In(Palette.Text2)}");
        }
        foreach (CardType rarity in (ReadOnlySpan<CardType>)[CardType.Normal, CardType.Rare])
        {
            // The rarity's value is the index, so the order of the rows must match the values of
            // CardType.
            FactRow row = cards[(int)rarity];
            row.Object.Active = CardManager.Instance.GetLevel(rarity, part) > 0;
            if (!row.Object.Active)
                continue;
            Place(row, shown++);
            row.Set(
                UpgradeTexts.Diamonds(rarity) + " " + LocalizationManager.GetText("prize_card_" + CardLook.Number((int)rarity)),
                CardLook.BonusName(rarity, part) + " " + CardLook.Bonus(new CardInformations(rarity, part)));
        }
        // Three visible rows give 320 + 3 * 40 + 88 = 528.
        frame.Frame.Rect.Height = Look.Px(SumsTop + (shown * SumStep) + ButtonHeight);
    }

    /// <summary>
    /// The row is 5 lower than the step, which leaves a gap before the next one.
    /// </summary>
    private static void Place(FactRow row, int at) => row.Strip(SumsTop + (at * SumStep), SumStep - 5f, 18f, 18f);
}
