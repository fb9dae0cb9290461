/*
 * Builds the window that offers a tournament, and sizes it to the screen. Build creates the
 * picture, the shared head, the three podium cards, the price note and the buttons, and connects
 * the buttons to ShowAllRewards and StartTournament. The cards, the price and the join button are
 * kept in fields, which Show fills for each tournament after Fit has set the height. Everything
 * below the picture is placed from the bottom edge, so a lower window takes its space from the
 * picture.
 */
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

public sealed partial class StartTournamentPopup
{
    private const float Height = 850f;

    /// <summary>The height of everything below the picture.</summary>
    private const float LowerPart = 424f;

    private static readonly Surface fade = TournamentPopup.FadeInto(0.44f);

    private readonly PodiumCard[] podium = new PodiumCard[3];
    private Label price = null!;
    private ActionButton join = null!;

    public static StartTournamentPopup Build(Transform parent)
    {
        var popup = Make<StartTournamentPopup>(parent, "tournament_start_title", 514f, Height);
        Transform inside = popup.frame.Frame.Transform;
        Mask mask = SceneObject.Ui("Stage", inside).Add<Mask>().Filling(2f, 2f, 2f, 2f);
        mask.Corner = Look.Px(24f);
        CupStage.AddPicture(mask.Transform, finish: false).Filling(0f, 0f, 0f, LowerPart - 22f);
        Pictures.Surface(mask.Transform, fade, "Fade").LowerStrip(LowerPart - 24f, 110f);
        // Must come before AddHead, which puts its shade at index 1, directly in front of the
        // picture. Moving the mask later would push the frame's other elements between the two.
        mask.Transform.SetAsFirstSibling();
        // Also creates the goal, the time chip and the countdown that Init and Close use.
        popup.AddHead(42f);
        // The index is the place, not the position on screen: second stands left, the winner in
        // the middle, third right. All share the bottom edge at 242, so the heights 158, 184 and
        // 146 form the steps.
        popup.podium[1] = PodiumCard.Build(inside, 1).Held(Align.BottomLeft, 17f, 242f, 152f, 158f);
        popup.podium[0] = PodiumCard.Build(inside, 0).Held(Align.Bottom, 0f, 242f, 152f, 184f);
        popup.podium[2] = PodiumCard.Build(inside, 2).Held(Align.BottomRight, 17f, 242f, 152f, 146f);
        ActionButton all = ActionButton.Create(inside, "AllPrizes", "").Held(Align.Bottom, 0f, 182f, 480f, 46f);
        all.Label.Localize("tournament_all_prizes");
        all.Clicked += popup.ShowAllRewards;
        Shape note = Pictures.Surface(inside, Surfaces.Well with { Corner = Look.Px(14f), Line = Palette.Stroke, LineWidth = Look.Px(1.5f) }, "Price").Held(Align.Bottom, 0f, 100f, 480f, 68f);
        Pictures.Icon(note.Transform, "ascend").Held(Align.Left, 14f, 0f, 38f, 38f);
        popup.price = Texts.Add(note.Transform, "", Look.Body, name: "Text").Filling(64f, 6f, 14f, 6f).Wrapped().Heavy();
        popup.join = ActionButton.Create(inside, "JoinTournament", "", ButtonKind.Step, Look.Section).Held(Align.Bottom, 0f, 22f, 480f, 64f);
        popup.join.Label.Localize("tournament_join");
        popup.join.Clicked += popup.StartTournament;
        return popup;
    }

    /// <summary>
    /// Gives 850 units, or the screen's height less 108 if that is smaller: 792 on a screen of 900.
    /// </summary>
    private void Fit() => frame.Frame.Rect.Height = Look.Px(FittingHeight(Height));

    /// <summary>Shows the prizes for one place of the podium.</summary>
    private sealed class PodiumCard : Component
    {
        /// <summary>
        /// Both arrays are indexed by place, because the cards differ in height. The winner's lines
        /// start at 54, 92 and 130 and end at 158 of 184.
        /// </summary>
        private static readonly float[] firstLine = [54f, 42f, 38f];
        private static readonly float[] lineStep = [38f, 33f, 29f];

        private readonly Label[] lines = new Label[3];
        private LiveOpsIcon eventPoints = null!;

        public static PodiumCard Build(Transform parent, int place)
        {
            Shape face = Pictures.Surface(parent, place == 0 ? Surfaces.MilestoneRow with { Fill = [Color.Hex(0x66487E), Color.Hex(0x3A3470)] } : Surfaces.Row, "Place" + (place + 1));
            PodiumCard card = face.Object.Add<PodiumCard>();
            float size = place == 0 ? 64f : 54f;
            // The negative offset lets the medal stand out 26 units above the card.
            Image medal = Pictures.Icon(face.Transform, CupRow.Medals[place], name: "Medal").Held(Align.Top, 0f, -26f, size, size);
            Label number = Texts.Add(medal.Transform, (place + 1).ToString(System.Globalization.CultureInfo.InvariantCulture), Look.Section, Palette.OnAmber, Align.Center, "Number").Filling(0f, size * 0.26f, 0f, 0f).Heavy();
            for (int i = 0; i < card.lines.Length; i++)
                card.lines[i] = Texts.Add(face.Transform, "", Look.Name, align: Align.Center, name: "Prize").Strip(firstLine[place] + (i * lineStep[place]), 28f, 8f, 8f);
            card.eventPoints = LiveOpsIcon.Create(face.Transform, LiveOpsTaskType.tournament).Held(Align.Bottom, 0f, -10f, 72f, 24f);
            return card;
        }

        /// <param name="reward">The prizes to show.</param>
        /// <param name="bracket">The reward's index in the list for the player's league. Event points depend on this index.</param>
        public void Show(Reward reward, int bracket)
        {
            eventPoints.SetAdditionalId(bracket);
            var prizes = TournamentPrizes.Show(reward);
            // A card has room for three prizes, and further ones are left out. Unused lines are
            // emptied, so nothing remains from the tournament shown before.
            for (int i = 0; i < lines.Length; i++)
            {
                lines[i].Text = i < prizes.Count ? prizes[i].Line : "";
                NameTag.On(lines[i], i < prizes.Count ? prizes[i].Name : "");
            }
        }
    }
}
