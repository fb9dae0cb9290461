/*
 * Builds the lower parts of both columns, below those of GalleryBasics and GalleryParts. Each
 * method gets its column and top edge from GalleryScene and works alone, without state shared
 * between them. BuildPictures and BuildPrizes share the right column: with a top of 1560 the
 * pictures reach down to 2062, just above the prizes at 2066, so another row of pictures means
 * moving the prizes.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>The lower parts of the gallery's two columns: race display, head of a full screen, painted pictures, prizes and countdowns.</summary>
internal static class GalleryScreens
{
    public static void BuildRace(Transform column, float top)
    {
        GalleryBasics.Title(column, "Race and full screens", top);
        SceneObject page = SceneObject.Ui("Page", column);
        // The page is a small screen of 508 by 420, and its parts are placed relative to it. Place
        // counts y upwards, so the top and the 38 for the title are negated.
        page.Rect.Place(new Vector2(0f, 1f), new Vector2(0f, 1f), Look.Px(20f, -top - 38f), Look.Px(508f, 420f));
        // Cuts the background and hills off at the rounded edge of the page, so that they don't
        // spill into the column.
        page.Add<Mask>().Corner = Look.Px(16f);
        Pictures.Surface(page.Transform, Surfaces.Screen, "Screen").Filling();
        SunsetHeader.Create(page.Transform);
        NightHills.Create(page.Transform).LowerStrip(0f, 110f);
        Texts.Add(page.Transform, "Daily", Look.WindowTitle).At(16f, 12f, 200f, 34f).ShadowColor = Palette.Navy.Fade(0.6f);
        Texts.Add(page.Transform, "New quests in 6h 40m", Look.Second).At(16f, 45f, 240f, 18f).ShadowColor = Palette.Navy.Fade(0.6f);
        AmountChip.Create(page.Transform, "diamond", "640", withPlus: true).Held(Align.TopRight, 66f, 14f, 126f, 42f);
        ActionButton.Square(page.Transform, "Close", "x").Held(Align.TopRight, 12f, 13f, 44f, 44f);
        Segments segments = Segments.Create(page.Transform, ["<icon=list-checks> Quests", "<icon=calendar-dots> Calendar"]).At(12f, 78f, 484f, 52f);
        segments.BadgeOf(1).Count = 1;

        // The opponent's parts are children of this panel and count from its corner: the stage's
        // text at 16, 8 is at 28, 154 on the page.
        Shape glass = Pictures.Surface(page.Transform, Surfaces.Glass, "Opponent").At(12f, 146f, 484f, 92f);
        Texts.Add(glass.Transform, "Stage 47", Look.Name).At(16f, 8f, 86f, 24f);
        StageProgress.Create(glass.Transform).At(100f, 13f, 290f, 14f).Done = 7;
        Texts.Add(glass.Transform, "<icon=skull> 8 " + "/ 20".In(Palette.Text2), Look.Name, align: Align.Right).Held(Align.TopRight, 14f, 8f, 90f, 24f);
        IconTile.Create(glass.Transform, "car-profile").At(15f, 40f, 42f, 42f);
        Bar.Create(glass.Transform, BarFill.Coral, 0.68f, "842K").At(68f, 46f, 402f, 30f);
        // The negative offset lets the chip hang 18 below the panel, with 14 of its height still
        // on it.
        Chip.Create(glass.Transform, "<icon=cash> " + "+3.6K".In(Palette.AmberText), Surfaces.AmberPill, 32f).Held(Align.Bottom, 0f, -18f, 104f, 32f);

        SideButton.Create(page.Transform, "side-daily", "Daily", "Daily").At(18f, 272f, 50f, 50f).Badge.Count = 2;
        SideButton.Create(page.Transform, "side-awards", "Awards", "Awards").At(92f, 272f, 50f, 50f);
        Stars.Create(page.Transform, 2).At(392f, 274f, 110f, 18f).Due = 2;
        Praise praise = Praise.Create(page.Transform).At(150f, 262f, 230f, 66f);
        praise.Pose("PERFECT!");
    }

    public static void BuildPictures(Transform column, float top)
    {
        GalleryBasics.Title(column, "Painted pictures", top, 20f);
        // The pictures are numbered from 1, so the names run from crew-1 to crew-23. The count is
        // fixed here and must be raised for a new picture.
        for (int i = 0; i < 23; i++)
            Pictures.Icon(column, "crew-" + (i + 1)).At(20f + (i % 8 * 62f), top + 40f + (i / 8 * 64f), 56f, 56f);
        string[] boxes = ["box-iron", "box-copper", "box-silver", "box-gold", "box-diamond", "box-gold-open", "medal-gold", "medal-silver", "medal-bronze", "medal-diamond"];
        for (int i = 0; i < boxes.Length; i++)
            Pictures.Icon(column, boxes[i]).At(18f + (i * 50f), top + 238f, 48f, 48f);
        string[] flags = ["de", "fr", "es", "pl", "ru", "gb", "us", "br", "jp", "kr", "th", "vn", "tr", "id", "it", "default"];
        // Eight to a row. The rows are 42 apart while the boxes are 54 high, so the boxes of the
        // two rows overlap by 12.
        for (int i = 0; i < flags.Length; i++)
            Pictures.Icon(column, "flag-" + flags[i]).At(20f + (i % 8 * 62f), top + 300f + (i / 8 * 42f), 54f, 54f);
        Rays.Create(column, Palette.Amber.Fade(0.5f)).At(200f, top + 372f, 130f, 130f);
        // Shares its centre with the rays: 237 + 28 and 200 + 65 are both 265, and 409 + 28 and
        // 372 + 65 are both 437.
        Pictures.Icon(column, "cash").At(237f, top + 409f, 56f, 56f);
    }

    public static void BuildPrizes(Transform column, float top)
    {
        GalleryBasics.Title(column, "Prizes and countdowns", top, 20f);
        ShownPrize[] prizes = [ShownPrize.Of(UnitType.Soft, 1.5e6), ShownPrize.Of(UnitType.Premium, 50), ShownPrize.Blueprints(5), ShownPrize.Box(BoxType.Steel)];
        SceneObject row = SceneObject.Ui("Prizes", column);
        row.Rect.Place(new Vector2(0f, 1f), new Vector2(0f, 1f), Look.Px(12f, -top - 40f), Look.Px(508f, 116f));
        PrizeTile.Spread(row.Transform, prizes, 0f, inRow: 4);
        float y = top + 172f;
        // Takes its text from the third prize, the blueprints, so reordering the prizes changes
        // this button.
        ActionButton.Create(column, "Claim prize", prizes[2].Line, ButtonKind.Step).At(28f, y, 130f, 50f);
        // 83,648 seconds are 23 h 14 min 8 s. Counting from the server's clock at the time of
        // building gives the same start each time the gallery opens.
        DateTime soon = ServerClock.Now.AddSeconds(83648);
        Countdown clock = Countdown.On(Chip.Create(column, "", Surfaces.AmberPill, 34f).Put(176f, y + 8f));
        // Set before Until, so that the format is known when the countdown starts. The second
        // countdown has the same end but keeps the default format, so the two can be compared.
        clock.IsClock = true;
        clock.Until(soon);
        Countdown.On(Chip.Create(column, "", Surfaces.AmberPill, 25f).Put(330f, y + 12f)).Until(soon);
    }
}
