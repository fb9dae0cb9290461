/*
 * Builds one dialog with four bonus rows and refills it for whichever mythic card is asked for.
 * Build has to come first, because Show only writes into the parts that it made. Show fills the
 * heading, then the rows, and opens the dialog last. The tournament card takes its row texts from
 * TournamentCardData, while the other cards use one row with texts from CardLook.
 */
using Engine;
using Quorvi.Localization;

/// <summary>Shows what a mythic card does: each of its bonuses, now and at the next level.</summary>
public sealed class MythicCardInfoPopup : Popup
{
    private const int MostRows = 4;
    private const float RowsTop = 172f;
    private const float RowStep = 42f;
    private const float Width = 440f;
    private const float BelowRows = 92f;

    private readonly (Shape Face, Label Name, Label Value)[] rows = new (Shape, Label, Label)[MostRows];

    private Image icon = null!;
    private Label textCardName = null!;
    private Label textCardDescription = null!;
    private Label levelText = null!;

    public static MythicCardInfoPopup Build(Transform parent)
    {
        // Starts at the height for all rows, 172 + 4 * 42 + 92 = 432; RefreshBonuses sets it again
        // for each card.
        var popup = Make<MythicCardInfoPopup>(parent, "card_rarity_4", Width, RowsTop + (MostRows * RowStep) + BelowRows);
        Transform inside = popup.frame.Frame.Transform;
        RarityFrame frame = RarityFrame.Create(inside, (int)CardType.Mythic).At(24f, 46f, 96f, 110f);
        Rays.Create(frame.Transform, Color.White.Fade(0.4f)).Held(Align.Center, 0f, 0f, 88f, 88f);
        Pictures.Icon(frame.Transform, "card-back-4").Held(Align.Center, 0f, 0f, 88f, 88f);
        popup.icon = Pictures.Icon(frame.Transform, "mythic-cup").Held(Align.Center, 0f, 0f, 62f, 62f);
        popup.textCardName = Texts.Add(inside, "", Look.PanelTitle, name: "Name").At(136f, 46f, 284f, 32f);
        popup.levelText = Texts.Add(inside, "", Look.Second, Color.Hex(0xFFB0A3), name: "Level").At(136f, 78f, 284f, 20f);
        popup.textCardDescription = Texts.Add(inside, "", Look.Second, Palette.Text2, Align.TopLeft, "Description").At(136f, 102f, 284f, 60f).Wrapped();
        for (int i = 0; i < MostRows; i++)
        {
            Shape face = Pictures.Surface(inside, Surfaces.Row, "Bonus").At(20f, RowsTop + (i * RowStep), Width - 40f, RowStep - 6f);
            Label name = Texts.Add(face.Transform, "", Look.Second).At(12f, 6f, 230f, 22f);
            Label value = Texts.Add(face.Transform, "", Look.Body, align: Align.Right).At(244f, 5f, 146f, 24f).Heavy();
            popup.rows[i] = (face, name, value);
        }
        popup.AddButton("MythicOk", "popup_ok", popup.Close);
        return popup;
    }

    public void Show(int id)
    {
        RefreshPopup(id);
        RefreshBonuses(id);
        Open();
    }

    private void RefreshPopup(int id)
    {
        // These text ids count from 1 but card ids from 0, so card 0 reads "mythic_desc_1". The
        // row names below use the plain id.
        string number = CardLook.Number(id + 1);
        icon.Picture = SpriteHolder.instance.GetMythicCardIcon(id);
        textCardName.Text = CardLook.NameOf(CardType.Mythic, id);
        textCardDescription.Text = LocalizationManager.GetText("mythic_desc_" + number);
        levelText.Text = LocalizationManager.GetText(
            "mythic_level", NumberText.Of(CardManager.Instance.GetLevel(CardType.Mythic, id)), NumberText.Of(TournamentCardData.GetMaxLvl()));
    }

    private void RefreshBonuses(int id)
    {
        int level = CardManager.Instance.GetLevel(CardType.Mythic, id);
        // At the highest level this stays at the current level, so both lookups below get the same
        // reward.
        int next = int.Min(level + 1, TournamentCardData.GetMaxLvl());
        string[] now = TournamentCardData.GetReward(level).bonuses;
        string[] then = TournamentCardData.GetReward(next).bonuses;
        var card = new CardInformations(CardType.Mythic, id);
        bool isOfTournaments = id == (int)MythicBonus.tournament_add_reward;
        // Hidden rows leave no gap: with one row the height is 172 + 42 + 92 = 306.
        frame.Frame.Rect.Height = Look.Px(RowsTop + ((isOfTournaments ? MostRows : 1) * RowStep) + BelowRows);
        for (int i = 0; i < rows.Length; i++)
        {
            (Shape face, Label name, Label value) = rows[i];
            face.Object.Active = i == 0 || isOfTournaments;
            if (!face.Object.Active)
                continue;
            name.Text = LocalizationManager.GetText($"mythic_bonus_{CardLook.Number(id)}_{CardLook.Number(i)}");
            // The tournament card reads one entry per row, so its bonuses need at least four. For
            // other cards CardLook multiplies the table's value by the level: 0.05 at level 3
            // shows 15 percent now and 20 next, and the next text is empty when no further copies
            // are needed.
            value.Text = isOfTournaments ? NextText.Of("+" + now[i], "+" + then[i]) : NextText.Of(CardLook.Bonus(card), CardLook.NextBonus(card));
        }
    }
}
