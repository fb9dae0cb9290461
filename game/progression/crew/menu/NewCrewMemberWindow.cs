/*
 * Builds the face of the reveal card once and refills it for each hire. HireTheCrewCardsScript
 * calls Build while it builds itself, and Init at the start of StartAnim, before its own object
 * becomes active. Its Play routine shows the card only after the player's tap. Init takes a
 * snapshot, so later changes to the member don't reach the card until the next call.
 */
using Engine;
using Quorvi.Localization;

/// <summary>The front of the card that turns over when a member is hired.</summary>
public sealed class NewCrewMemberWindow : Component
{
    public const float Width = 346f;
    public const float Height = 560f;

    /// <summary>
    /// Only the lower corners are round, because the upper edge runs straight across the card.
    /// </summary>
    private static readonly Surface foot = new() { Fill = [Color.Hex(0x151B45)], Corner = 0f, LowerCorner = Look.Px(20f) };

    public Label level = null!;
    public Label place = null!;
    public Image portrait = null!;
    public Label nameText = null!;
    public Label description = null!;
    public FactRow bonus1 = null!;
    public FactRow bonus2 = null!;

    public AscendBase ascendBase;

    public static NewCrewMemberWindow Build(Transform parent)
    {
        const int Epic = 2;
        RarityFrame face = RarityFrame.Create(parent, Epic, "Face");
        face.EdgeWidth = Look.Px(9f);
        var card = face.Object.Add<NewCrewMemberWindow>().Held(Align.Center, 0f, 0f, Width, Height);
        card.place = Texts.Add(face.Transform, "", Look.Name).At(26f, 24f, 170f, 24f);
        card.level = Texts.Add(face.Transform, "", Look.Name, align: Align.Right).Held(Align.TopRight, 26f, 24f, 130f, 24f);
        card.portrait = Pictures.Icon(face.Transform, "crew-1").Held(Align.Top, 0f, 76f, 200f, 200f);
        // The inset of 9 equals EdgeWidth, so the foot stays inside the frame's border.
        Transform lower = Pictures.Surface(face.Transform, foot, "Foot").LowerStrip(9f, 226f, 9f, 9f).Transform;
        card.nameText = Texts.Add(lower, "", Look.WindowTitle).At(16f, 12f, 300f, 38f);
        card.description = Texts.Add(lower, "", Look.Second, Palette.Text2, Align.TopLeft).At(16f, 52f, 300f, 56f).Wrapped();
        card.bonus1 = FactRow.Create(lower, "star", 122f, 12f);
        card.bonus2 = FactRow.Create(lower, "coin-vertical", 164f, 12f);
        return card;
    }

    /// <summary>
    /// The id must be at least 1, since CrewTexts.Icon reads entry id - 1; Reveal drops lower ids.
    /// </summary>
    public void Init(int id)
    {
        ascendBase = AscendManager.GetAscendBaseById(id);
        int now = AscendManager.LevelWithCard(id);
        // The hire is saved before the reveal, so the count already includes this member.
        place.Text = LocalizationManager.GetText("ascend_place", NumberText.Of(AscendManager.GetOwnedAscendsCount()), NumberText.Of(AscendManager.GetCrewSize()));
        level.Text = CrewTexts.Level(id);
        portrait.Picture = SpriteHolder.instance.GetAscendIcon(id);
        nameText.Text = LocalizationManager.GetText(CrewTexts.NameId(id));
        description.Text = LocalizationManager.GetText(CrewTexts.DescriptionId(id));
        bonus1.Icon.Picture = Icons.Get(CrewTexts.Icon(id));
        // With exact set, an idle bonus of 0.124 is formatted from 12.4 instead of being rounded
        // to 12 percent.
        bonus1.Set(
            CrewTexts.Title(id),
            CrewTexts.Bonus(id, AscendManager.GetAscendBonus(id, now), exact: true),
            CrewTexts.Bonus(id, AscendManager.GetAscendBonus(id, now + 1), exact: true));
        bonus2.Set(
            LocalizationManager.GetText("ascend_upgrade_bonus2_title"),
            CrewTexts.Cash(AscendManager.GetAscendUpgradeBonusSoft(id)),
            CrewTexts.Cash(AscendManager.GetAscendUpgradeBonusSoftForNextLevel(id)));
    }
}
