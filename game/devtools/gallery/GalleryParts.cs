/*
 * Builds the upper part of the right column from sample data, with the game's own UI parts posed
 * in states that normally come from play. Build hands each section a fixed top edge, and sections
 * don't know each other's height, so a taller one needs the later tops moved. The last section
 * must end above y 1560, where GalleryScreens goes on in the same column. Headings and captions
 * come from GalleryBasics, with the margin of 20 passed in for this column.
 */
using Engine;

/// <summary>The upper part of the gallery's right column: currencies, icons, skills, chips, rarities, rows, popups and tabs.</summary>
internal static class GalleryParts
{
    /// <summary>
    /// The index is passed on as the rarity of the frame and the diamonds, so the order of the
    /// names must follow the game's order of rarities.
    /// </summary>
    private static readonly string[] rarities = ["Common", "Rare", "Epic", "Legendary", "Mythic"];

    public static void Build(Transform column)
    {
        Currencies(column, 20f);
        IconSheet(column, 220f);
        Skills(column, 398f);
        Chips(column, 542f);
        Rows(column, 758f);
        Popups(column, 1060f);
        Tabs(column, 1335f);
    }

    private static void Currencies(Transform column, float top)
    {
        GalleryBasics.Title(column, "Currencies", top, 20f);
        (string Icon, string Name, string Amount)[] all =
            [("cash", "Cash", "4.82M"), ("diamond", "Diamonds", "640"), ("ticket", "Tickets", "92"), ("ascend", "Ascend", "133"), ("guild", "Guild", "284")];
        // The left edges of the chips, set by hand since a chip is placed without a width. There
        // must be one for each currency: a sixth entry above without a sixth place would throw an
        // IndexOutOfRangeException.
        float[] places = [20f, 146f, 250f, 344f, 444f];
        for (int i = 0; i < all.Length; i++)
        {
            // Icon and caption are centred on this line, 102 apart; the chips below follow their
            // own places instead.
            float middle = 64f + (i * 102f);
            Pictures.Icon(column, all[i].Icon).At(middle - 30f, top + 36f, 60f, 60f);
            GalleryBasics.Caption(column, all[i].Name, middle, top + 106f);
            Chip.Create(column, $"<size=150%><icon={all[i].Icon}></size> {all[i].Amount}", Surfaces.Pill, 36f, all[i].Name)
                .Put(places[i], top + 135f);
        }
    }

    private static void IconSheet(Transform column, float top)
    {
        GalleryBasics.Title(column, "Icons", top, 20f);
        (string Icon, string Name, Color Color)[] all =
        [
            ("engine", "Parts", Palette.Text), ("lightning", "Skills", Palette.Text), ("users-three", "Crew", Palette.Text), ("cards-three", "Cards", Palette.Text),
            ("storefront", "Shop", Palette.AmberText), ("garage", "Garage", Palette.AmberText), ("calendar-check", "Daily", Palette.MintText),
            ("trophy", "Awards", Palette.AmberText), ("flag-checkered", "Cup", Palette.MintText), ("medal", "League", Palette.TextOff), ("shield-chevron", "Guild", Color.Hex(0x9FB2FF)),
            ("users", "Friends", Palette.Pink), ("confetti", "Event", Palette.Pink), ("gear-six", "Options", Palette.Text),
        ];
        // Seven icons to a row: entry 9 is in column 2 and row 1, at x 195 and y top + 99. A third
        // row would start at top + 160 and run into the skills, which begin 178 below this top.
        for (int i = 0; i < all.Length; i++)
        {
            float x = 52f + (i % 7 * 71.5f);
            float y = top + 38f + (i / 7 * 61f);
            Pictures.Icon(column, all[i].Icon, all[i].Color).At(x - 16f, y, 32f, 32f);
            // The box is 80 wide but the icons are 71.5 apart, so neighbouring boxes overlap by
            // 8.5 and the names have to stay short.
            GalleryBasics.Caption(column, all[i].Name, x, y + 35f, 80f, Palette.TextOff);
        }
    }

    private static void Skills(Transform column, float top)
    {
        GalleryBasics.Title(column, "Skill buttons", top, 20f);
        (SkillLook Phase, string Text, float Share, string Caption)[] all =
            [(SkillLook.Ready, "", 0f, "ready"), (SkillLook.Running, "8s", 0.58f, "running"), (SkillLook.Cooling, "48s", 0.36f, "cooling")];
        for (int i = 0; i < all.Length; i++)
        {
            // The ready button is larger. Half the size is subtracted from the position, so that
            // all three keep their centres on one line: the first starts at x 44, the second at
            // 174.
            float size = i == 0 ? 64f : 58f;
            SkillButton skill = SkillButton.Create(column, "skill-fuel", TileColor.Amber, all[i].Caption).At(76f + (i * 127f) - (size / 2f), top + 70f - (size / 2f), size, size);
            // Phase, text and share are set separately and no timer runs, so the button stays in
            // this pose. The numbers are samples and aren't worked out from each other.
            skill.Phase = all[i].Phase;
            skill.Text = all[i].Text;
            skill.Share = all[i].Share;
            GalleryBasics.Caption(column, all[i].Caption, 76f + (i * 127f), top + 108f);
        }
        // The chip's centre is 428 + 29 = 457, which is the x of its caption.
        BoostChip.Create(column, "cash", "x2", "58m").At(428f, top + 41f, 58f, 58f);
        GalleryBasics.Caption(column, "double cash", 457f, top + 108f);
    }

    private static void Chips(Transform column, float top)
    {
        GalleryBasics.Title(column, "Badges, chips, tiles", top, 20f);
        Badge.Create(column, 3).At(20f, top + 38f, 22f, 22f);
        Badge.Create(column).At(58f, top + 38f, 22f, 22f);
        Chip.Create(column, "Lv 12", height: 25f).Put(96f, top + 37f);
        Chip.Create(column, Countdown.AfterTimer("5h 12m"), Surfaces.AmberPill, 25f).Put(162f, top + 37f);
        Chip.Create(column, "Popular", Surfaces.Ribbon, 25f).Put(262f, top + 37f);
        Texts.Add(column, "<icon=check-circle> Linked", Look.Body, Palette.MintText).At(344f, top + 38f, 100f, 22f).Bold = true;
        for (int i = 0; i < rarities.Length; i++)
        {
            // The middle of the rarity's column. Frame, diamonds and caption have different
            // widths, and each subtracts half of its own; Caption does so itself.
            float x = 66f + (i * 100.5f);
            RarityFrame frame = RarityFrame.Create(column, i).At(x - 32f, top + 76f, 64f, 76f);
            // The icon is a child of the frame and centred in it, so it moves along with the
            // frame.
            Pictures.Icon(frame.Transform, "engine").Held(Align.Center, 0f, 0f, 34f, 34f);
            RarityDiamonds.Create(column, i).At(x - 40f, top + 158f, 80f, 11f);
            GalleryBasics.Caption(column, rarities[i], x, top + 174f, color: Palette.Text);
        }
    }

    /// <summary>
    /// Shows one row for each state. The rows are 76 high and 85 apart, which leaves a gap of 9;
    /// the height is given both to Create and to At, and the two should agree.
    /// </summary>
    private static void Rows(Transform column, float top)
    {
        GalleryBasics.Title(column, "List rows", top, 20f);
        ListRow normal = ListRow.Create(column, "gear-six", TileColor.Blue, "Normal", "PR 205K " + "<size=80%><icon=caret-up></size>24.6K".In(Palette.MintText), 76f).At(20f, top + 39f, 492f, 76f);
        normal.AddAction("<icon=cash> 862K");
        ListRow ready = ListRow.Create(column, "flag-checkered", TileColor.Coral, "Ready to claim", "Mint edge and a button", 76f).At(20f, top + 124f, 492f, 76f);
        ready.State = RowState.Ready;
        ready.AddAction("Claim");
        ListRow locked = ListRow.Create(column, "hand-coins", TileColor.Dim, "Locked", "Dashed edge and a padlock", 76f).At(20f, top + 209f, 492f, 76f);
        locked.State = RowState.Locked;
        // The action starts without a text because Set supplies it together with the offer. The
        // last argument is the share already saved, here 30%, as for the offers in GalleryBasics.
        locked.AddAction("").Set(Offer.TooDear, "<icon=cash> 16M", 0.3f);
    }

    private static void Popups(Transform column, float top)
    {
        GalleryBasics.Title(column, "Popup, toast, tip", top, 20f);
        Shape frame = Pictures.Panel(column, Surfaces.Popup, "Popup").At(20f, top + 67f, 262f, 176f);
        // Half of the plate's height of 50 lies above the frame's upper edge, hence y -25. With
        // (262 - 180) / 2 = 41 it is centred across the frame.
        Shape plate = Pictures.Surface(frame.Transform, Surfaces.Plate, "Plate").At(41f, -25f, 180f, 50f);
        Texts.Add(plate.Transform, "Leave guild?", Look.Section, Palette.OnAmber, Align.Center).Filling(8f, 0f, 8f, 2f);
        Label text = Texts.Add(frame.Transform, "You keep your coins. Your morale is lost.", Look.Body, align: Align.Center).At(24f, 32f, 214f, 46f).Wrapped();
        ActionButton.Create(frame.Transform, "Stay", "Stay").At(16f, 106f, 110f, 50f);
        ActionButton.Create(frame.Transform, "Leave", "Leave", ButtonKind.Danger).At(136f, 106f, 110f, 50f);
        // Pose fills the toast with fixed content for display. Its centre, 304 + 104 = 408, is the
        // x of the caption below.
        Toast.Create(column).At(304f, top + 46f, 208f, 60f).Pose("blueprint", TileColor.Ice, "Sunchaser", "+5 blueprints");
        GalleryBasics.Caption(column, "toast, 1.5 s each", 408f, top + 114f, 160f);
        // Place counts y upwards from the upper left corner, unlike At, so the distance down is
        // negated: a top of 1060 gives -1210.
        Tooltip.Create(column, "Critical nitro", "Holds the gauge at full while the ring burns down.", 208f).Rect.Place(new(0f, 1f), new(0f, 1f), Look.Px(304f, -top - 150f), Look.Px(208f, 74f));
    }

    private static void Tabs(Transform column, float top)
    {
        GalleryBasics.Title(column, "Tab bar", top, 20f);
        TabBar bar = TabBar.Create(column).At(20f, top + 70f, 492f, TabBar.Height);
        bar.Add("engine", "Upgrades", "Upgrades tab");
        bar.Add("lightning", "Skills", "Skills tab").Badge.Count = 1;
        bar.Add("users-three", "Crew", "Crew tab").Condition = "Stage 51";
        bar.Add("cards-three", "Cards", "Cards tab");
        bar.Add("storefront", "Shop", "Shop tab", Palette.AmberText).Badge.Count = Badge.Dot;
        // Counts from 0 in the order of the Add calls, and is set last, when the tab exists.
        bar.Chosen = 0;
    }
}
