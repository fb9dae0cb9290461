/*
 * Builds the upper part of the left column from fixed sample data. Build gives each section its
 * top edge, and the section places its parts relative to that, with y growing downwards in design
 * units. No section measures the one before it, so one that grows needs the later tops in Build
 * moved by hand. Title and Caption are also used by the other gallery classes, so a change to them
 * shows in both columns.
 */
using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>The upper part of the gallery's left column: colours, type, buttons, switches, bars and the gauge.</summary>
internal static class GalleryBasics
{
    /// <summary>
    /// Shown three to a row in this order. The 15 entries fill five rows; a sixth row would start
    /// at y 308 and run into the title of the next section at 326.
    /// </summary>
    private static readonly (string Name, uint Value)[] colors =
    [
        ("Well", 0x0E1534), ("Navy", 0x101735), ("Panel", 0x1B2550),
        ("Row", 0x27336B), ("Stroke", 0x40509A), ("Edge", 0x5266BC),
        ("Text", 0xF4F6FF), ("Text 2", 0xB3BEE8), ("Amber", 0xFFB627),
        ("Mint", 0x2ED6A1), ("Coral", 0xFF5D5D), ("Violet", 0x8750EA),
        ("Ice", 0x7FE3FF), ("Badge", 0xD6344A), ("Off", 0x39447A),
    ];

    /// <summary>
    /// The names are plain text and aren't derived from the sizes beside them, so a changed size in
    /// Look needs its name changed here too.
    /// </summary>
    private static readonly (string Name, string Sample, float Size)[] type =
    [
        ("52 Black", "+1.86M", Look.Reward), ("28 Black", "Window title", Look.WindowTitle), ("24 Black", "Panel title", Look.PanelTitle),
        ("20 Black", "Section, price", Look.Section), ("17 Black", "Row name, button", Look.Name), ("15 ExtraBold", "Body text", Look.Body),
        ("14 ExtraBold", "Second line", Look.Second), ("13 ExtraBold", "Smallest: labels, captions", Look.Caption),
    ];

    public static void Build(Transform column)
    {
        Title(column, "Colours", 20f);
        // The remainder picks the column and the quotient the row: entry 4 is in column 1 and row
        // 1, at x 196 and y 108.
        for (int i = 0; i < colors.Length; i++)
            Swatch(column, colors[i].Name, colors[i].Value, 28f + (i % 3 * 168f), 58f + (i / 3 * 50f));
        Title(column, "Type: Nunito", 326f);
        float y = 366f;
        foreach ((string name, string sample, float size) in type)
        {
            // Dividing by Look.Unit brings the text size to the units of the positions; the factor
            // 1.2 leaves room for the whole line.
            float height = size / Look.Unit * 1.2f;
            Texts.Add(column, name, Look.Caption, Palette.Text2).At(28f, y, 100f, height);
            Texts.Add(column, sample, size).At(138f, y, 380f, height);
            // The height already grows with the size, so samples larger than a window title get a
            // gap of 2 instead of 5.
            y += height + (size > Look.WindowTitle ? 2f : 5f);
        }
        Buttons(column, 632f);
        Switches(column, 1054f);
        Bars(column, 1221f);
        Gauges(column, 1335f);
    }

    /// <summary>
    /// The default x is the margin of the left column; callers in the right column pass 20.
    /// </summary>
    internal static void Title(Transform column, string text, float y, float x = 28f) =>
        Texts.Add(column, text, Look.Section, Palette.AmberText).At(x, y, 300f, 28f);

    /// <summary>
    /// Takes the middle of the text as x, not its left edge: x 148 with width 120 covers 88 to 208.
    /// Callers can thus pass the centre of the part that they describe.
    /// </summary>
    internal static void Caption(Transform column, string text, float x, float y, float width = 120f, Color? color = null)
    {
        Label label = Texts.Add(column, text, Look.Caption, color ?? Palette.Text2, Align.Top).At(x - (width / 2f), y, width, 34f);
        // The box keeps its given width, and a longer text wraps inside it instead of growing
        // towards the neighbouring caption.
        label.AutoSize = false;
        label.Wraps = true;
    }

    private static void Swatch(Transform column, string name, uint value, float x, float y)
    {
        var surface = new Surface { Fill = [Color.Hex(value)], Corner = Look.Px(10f), Line = Color.White.Fade(0.25f), LineWidth = Look.Px(1.5f) };
        Pictures.Surface(column, surface, name).At(x, y, 42f, 42f);
        Texts.Add(column, name, Look.Second).At(x + 50f, y + 3f, 110f, 18f).Bold = true;
        // Six digits keep the leading zero: 0x0E1534 is shown as #0E1534, not #E1534.
        Texts.Add(column, "#" + value.ToString("X6", CultureInfo.InvariantCulture), Look.Caption, Palette.Text2).At(x + 50f, y + 20f, 110f, 18f);
    }

    /// <summary>
    /// Shows a grid of five kinds by three states on the left, and the offers of a step button
    /// below each other on the right.
    /// </summary>
    private static void Buttons(Transform column, float top)
    {
        Title(column, "Buttons", top);
        string[] states = ["normal", "hover", "pressed"];
        // A button starts at 108 and is 80 wide, so its caption is centred on 148; both move on by
        // 90 per state.
        for (int i = 0; i < states.Length; i++)
            Caption(column, states[i], 148f + (i * 90f), top + 35f);
        (string Name, ButtonKind Kind)[] kinds =
            [("Step", ButtonKind.Step), ("Main", ButtonKind.Main), ("Diamonds", ButtonKind.Diamonds), ("Danger", ButtonKind.Danger), ("Neutral", ButtonKind.Neutral)];
        for (int k = 0; k < kinds.Length; k++)
        {
            float y = top + 60f + (k * 66f);
            Texts.Add(column, kinds[k].Name, Look.Second).At(28f, y + 14f, 80f, 20f).Bold = true;
            for (int i = 0; i < states.Length; i++)
            {
                ActionButton button = ActionButton.Create(column, $"{kinds[k].Name} {states[i]}", "Buy", kinds[k].Kind).At(108f + (i * 90f), y, 80f, 50f);
                // The first button is left as created, for the normal state. The others have their
                // state posed, since no pointer is on them.
                if (i > 0)
                    button.Pretend(i == 1 ? ButtonState.Hovered : ButtonState.Pressed);
            }
        }
        (Offer Offer, string Text, string Caption, float Saved)[] offers =
        [
            (Offer.TooDear, "<icon=cash> 6.2M", "too dear, 60% saved", 0.6f), (Offer.Locked, "Stage 50", "locked", 0f), (Offer.Ready, "Buy", "waiting", 0f),
            (Offer.Milestone, "<icon=star> 1.2M", "milestone, pulses", 0f), (Offer.Done, "Done", "used up", 0f),
        ];
        // Runs down the offers as a y position, because the steps between them differ.
        float at = top + 42f;
        foreach ((Offer offer, string text, string caption, float saved) in offers)
        {
            ActionButton button = ActionButton.Create(column, caption, text, ButtonKind.Step).At(398f, at, 122f, 50f);
            button.Set(offer, text, saved);
            // The caption in the table decides this, so rewording "waiting" there would also end
            // the waiting state.
            button.IsWaiting = caption == "waiting";
            // The last button starts at y 1018, so a caption would cover 1074 to 1108 and run into
            // the name field, which starts at 1091. Its caption serves only as the button's name.
            if (offer != Offer.Done)
                Caption(column, caption, 459f, at + 56f);
            // The caption of the first offer is the longest, so 16 more is left below it for a
            // second line.
            at += offer == Offer.TooDear ? 98f : 82f;
        }
    }

    private static void Switches(Transform column, float top)
    {
        Title(column, "Switches and fields", top);
        OnOffSwitch.Create(column, isOn: true, name: "Switch on").At(28f, top + 39f, 78f, 44f);
        OnOffSwitch.Create(column, isOn: false, name: "Switch off").At(118f, top + 39f, 78f, 44f);
        TextField field = InputField.Create(column, "Your name", 16).At(208f, top + 37f, 320f, 46f);
        field.Text = "Nadia";
        SliderRow.Create(column, "speaker-high", "Sound", 0.62f).At(28f, top + 99f, 500f, 40f);
    }

    private static void Bars(Transform column, float top)
    {
        Title(column, "Bars", top);
        // Fill and text are given separately and must be kept in step by hand, as in 0.64 for "32
        // / 50".
        Bar.Create(column, BarFill.Coral, 0.68f, "842K").At(28f, top + 37f, 246f, 30f);
        Bar.Create(column, BarFill.Amber, 0.45f, "13.8s").At(284f, top + 37f, 244f, 30f);
        Bar.Create(column, BarFill.Ice, 0.64f, "32 / 50").At(28f, top + 77f, 160f, 20f);
        Bar.Create(column, BarFill.Mint, 1f, "20 / 20").At(198f, top + 77f, 160f, 20f);
        Bar.Create(column, BarFill.Violet, 0.68f, "68%").At(368f, top + 77f, 160f, 20f);
    }

    private static void Gauges(Transform column, float top)
    {
        Title(column, "Nitro gauge", top);
        List<CarGear> gears = [new(1, 1f, 0f), new(2, 1.1f, 20f), new(3, 1.4f, 35f), new(4, 2.4f, 50f), new(5, 3f, 66f), new(6, 4f, 83f), new(7, 5f, 100f)];
        // The index is one less than the gear's number, so gears[3] is gear 4. The two boxes
        // overlap by 41, from x 252 to 293.
        Gauge("Calm gauge", gears[3], 57f, 0f).At(3f, top + 46f, 290f, 150f);
        Gauge("Burning gauge", gears[6], 100f, 0.7f).At(252f, top + 46f, 290f, 150f);

        // Poses a gauge by hand, with no race behind it. The gears are set before the animation
        // and the values that refer to them. The fire follows from the critical share: 0 leaves it
        // out, 0.7 lights it. SetText comes after baseValue, so that the text is made from the new
        // multiplier.
        NitroGauge Gauge(string name, CarGear gear, float amount, float critical)
        {
            NitroGauge gauge = NitroGauge.Create(column, name);
            gauge.SetGears(gears);
            gauge.gearAnimationController.Animation(gears, gear.nitroMultiplier, gauge.nitroDevider);
            gauge.Amount = amount;
            gauge.Gear = gear.gear;
            gauge.Critical = critical;
            gauge.fire.Burns = critical > 0f;
            gauge.multiplierText.baseValue = gear.nitroMultiplier;
            gauge.multiplierText.SetText();
            return gauge;
        }
    }
}
