/*
 * Holds ready-made descriptions of how panels, rows, fields and buttons are painted, as shared
 * objects that are built once. Many derive from another through a with expression, which copies it
 * and replaces the named properties. The static fields are set from top to bottom, so each must
 * stand below those it reads: a base that came later would still be null, and the with expression
 * would throw. The button faces are made near the top, one for each ButtonKind, and later fields
 * and callers get them through Button.
 */
using System;
using Engine;

/// <summary>The surfaces that the whole game shares, from the glass over the race to the edge of a locked row.</summary>
public static class Surfaces
{
    /// <summary>
    /// Has to stand above the surfaces that use it for their shadows, or they would read an unset
    /// colour.
    /// </summary>
    private static readonly Color deep = Color.Hex(0x080B26);

    /// <summary>
    /// Enum.GetValues returns the kinds ordered by value, and Button uses the value as the index.
    /// That fits only while the values of ButtonKind run from 0 without gaps or duplicates.
    /// </summary>
    private static readonly Surface[] buttons = Array.ConvertAll(Enum.GetValues<ButtonKind>(), MakeButton);

    public static readonly Surface Glass = new()
    {
        Fill = [Color.Hex(0x324086, 0.90f), Color.Hex(0x18214C, 0.93f)],
        Corner = Look.Px(18f),
        Line = Palette.Edge,
        LineWidth = Look.Px(1.5f),
        Light = Color.White.Fade(0.2f),
        LightWidth = Look.Px(1.5f),
        Shadow = deep.Fade(0.45f),
        ShadowDrop = Look.Px(6f),
        ShadowBlur = Look.Px(16f),
    };

    /// <summary>The glass of a boss fight.</summary>
    public static readonly Surface HotGlass = Glass with
    {
        Fill = [Color.Hex(0x75295F, 0.92f), Color.Hex(0x361D50, 0.94f)],
        Line = Palette.CoralText,
    };

    /// <summary>For counters and chips.</summary>
    public static readonly Surface Pill = new()
    {
        Fill = [Color.Hex(0x121A3E, 0.94f), Color.Hex(0x1A2452, 0.94f)],
        Corner = Surface.Round,
        Line = Palette.Edge,
        LineWidth = Look.Px(1.5f),
        Shadow = deep.Fade(0.4f),
        ShadowDrop = Look.Px(3f),
        ShadowBlur = Look.Px(8f),
    };

    /// <summary>
    /// Differs from Pill only in the colour of its line, so a change to Pill reaches it too.
    /// </summary>
    public static readonly Surface AmberPill = Pill with { Line = Palette.AmberText };

    /// <summary>For chips filled with amber, such as "Popular" or "+20%".</summary>
    public static readonly Surface Ribbon = new()
    {
        Fill = [Palette.Amber],
        Corner = Surface.Round,
        Line = Color.Hex(0xFFE9A8),
        LineWidth = Look.Px(1.5f),
    };

    /// <summary>
    /// The base of Drawer, Blind and Popup, which take over what they don't replace. The middle
    /// stop is a length converted by Look, not a share like the 0.52 in MakeButton.
    /// </summary>
    public static readonly Surface Window = new()
    {
        Fill = [Color.Hex(0x25316B), Palette.Panel, Color.Hex(0x161E45)],
        Stops = [0f, Look.Px(120f), 1f],
        Corner = Look.Px(27f),
        Line = Palette.Edge,
        LineWidth = Look.Px(1.5f),
        Light = Color.White.Fade(0.2f),
        LightWidth = Look.Px(2f),
        Shadow = Color.Hex(0x06081E, 0.6f),
        ShadowDrop = Look.Px(18f),
        ShadowBlur = Look.Px(40f),
    };

    /// <summary>A window that slides up from the bottom: only its upper corners are round.</summary>
    public static readonly Surface Drawer = Window with { LowerCorner = 0f };

    /// <summary>A window that comes down from the top.</summary>
    public static readonly Surface Blind = Window with { Corner = 0f, LowerCorner = Look.Px(27f) };

    /// <summary>
    /// Keeps the fill, corners and shadow of Window; a brighter and wider line, 2 instead of 1.5,
    /// sets it apart.
    /// </summary>
    public static readonly Surface Popup = Window with { Line = Color.Hex(0x6C80D6), LineWidth = Look.Px(2f) };

    public static readonly Surface Screen = new() { Fill = [Palette.Panel, Color.Hex(0x121A3F)] };

    /// <summary>
    /// ReadyRow and MilestoneRow copy this one and change only the line. LockedRow and OwnRow are
    /// written out separately, so a new corner here has to be repeated there to keep the rows of a
    /// list alike.
    /// </summary>
    public static readonly Surface Row = new()
    {
        Fill = [Color.Hex(0x2D3A78), Color.Hex(0x243066)],
        Corner = Look.Px(16f),
        Line = Palette.Stroke,
        LineWidth = Look.Px(1.5f),
        Light = Color.White.Fade(0.1f),
        LightWidth = Look.Px(1.5f),
        Lip = Color.Hex(0x131B41),
        LipHeight = Look.Px(3f),
    };

    /// <summary>A row with something that the player can take.</summary>
    public static readonly Surface ReadyRow = Row with { Line = Palette.Mint, LineWidth = Look.Px(2f) };

    public static readonly Surface MilestoneRow = Row with { Line = Palette.AmberText, LineWidth = Look.Px(2f) };

    /// <summary>
    /// At an opacity of 0.35 the ground shows through, and the line is dashed. There is no light or
    /// lip, so the row looks flat beside the others.
    /// </summary>
    public static readonly Surface LockedRow = new()
    {
        Fill = [Color.Hex(0x27336B, 0.35f)],
        Corner = Look.Px(16f),
        Line = Palette.Stroke,
        LineWidth = Look.Px(1.5f),
        Dash = Look.Px(4f),
    };

    /// <summary>The player's own row in a list.</summary>
    public static readonly Surface OwnRow = new()
    {
        Fill = [Color.Hex(0xFFD76B), Color.Hex(0xFFB627)],
        Corner = Look.Px(16f),
        Light = Color.Hex(0xFFEFB8),
        LightWidth = Look.Px(2f),
        Lip = Color.Hex(0xB0610A),
        LipHeight = Look.Px(4f),
        Glow = Palette.Amber.Fade(0.45f),
        GlowBlur = Look.Px(18f),
    };

    /// <summary>
    /// The drop is negative, unlike that of the other surfaces, so the shadow falls upwards: the
    /// bar lies at the lower edge of the screen, and the content is above it.
    /// </summary>
    public static readonly Surface TabBar = new()
    {
        Fill = [Color.Hex(0x2B3874), Color.Hex(0x182149)],
        Light = Palette.Edge,
        LightWidth = Look.Px(2f),
        Shadow = deep.Fade(0.5f),
        ShadowDrop = Look.Px(-4f),
        ShadowBlur = Look.Px(12f),
    };

    /// <summary>The dark ground of bars, fields and <see cref="Segments"/>.</summary>
    public static readonly Surface Well = new()
    {
        Fill = [Palette.Well],
        Corner = Surface.Round,
        Line = Palette.Stroke,
        LineWidth = Look.Px(1.5f),
    };

    /// <summary>
    /// Takes only its fill from Well; the corner is 12 instead of fully round.
    /// </summary>
    public static readonly Surface Field = Well with { Corner = Look.Px(12f), Line = Palette.Edge, LineWidth = Look.Px(2f) };

    /// <summary>
    /// Keeps the line width of Field, so focus changes the colour and adds a glow, but the line
    /// doesn't get thicker.
    /// </summary>
    public static readonly Surface FocusedField = Field with { Line = Palette.Ice, Glow = Palette.Ice.Fade(0.35f), GlowBlur = Look.Px(6f) };

    /// <summary>The plate behind a popup's title, and behind the chosen button of <see cref="Segments"/>.</summary>
    public static readonly Surface Plate = Button(ButtonKind.Main) with { Corner = Look.Px(16f), ShadowBlur = Look.Px(12f) };

    /// <summary>
    /// Third in a chain: the main button gives fill, light and lip, Plate gives the shadow's blur
    /// of 12, and only the corner and the glow are set here. New colours for the main button
    /// therefore reach this tab as well.
    /// </summary>
    public static readonly Surface ChosenTab = Plate with { Corner = Look.Px(18f), Glow = Palette.Amber.Fade(0.5f), GlowBlur = Look.Px(16f) };

    /// <summary>The face of a button that is locked, too dear or not interactable.</summary>
    public static readonly Surface OffButton = new()
    {
        Fill = [Palette.Off],
        Corner = Look.Px(14f),
        Line = Color.Hex(0x4A5792),
        LineWidth = Look.Px(1.5f),
    };

    /// <summary>Only an outline, for a button that has nothing more to offer.</summary>
    public static readonly Surface DoneButton = new()
    {
        Corner = Look.Px(14f),
        Line = Palette.Mint,
        LineWidth = Look.Px(2f),
    };

    /// <summary>
    /// Stops, light, corner and shadow come from the main button. Its three stops are kept, so the
    /// fill needs three colours too.
    /// </summary>
    public static readonly Surface MilestoneButton = Button(ButtonKind.Main) with
    {
        Fill = [Color.Hex(0xFFE27A), Color.Hex(0xFF9F1C), Color.Hex(0xFF7A3D)],
        Lip = Color.Hex(0xA8470C),
        Rim = Color.Hex(0xFFE27A, 0.6f),
        RimWidth = Look.Px(3f),
        Glow = Palette.Amber.Fade(0.75f),
        GlowBlur = Look.Px(18f),
    };

    public static readonly Surface Tip = new()
    {
        Fill = [Palette.Text],
        Corner = Look.Px(12f),
        Shadow = deep.Fade(0.45f),
        ShadowDrop = Look.Px(6f),
        ShadowBlur = Look.Px(16f),
    };

    /// <summary>
    /// Returns the shared object, not a new one; use a with expression to get a variant, as Plate
    /// does.
    /// </summary>
    public static Surface Button(ButtonKind kind) => buttons[(int)kind];

    /// <summary>The colour of texts and icons on a button.</summary>
    public static Color TextOn(ButtonKind kind) => kind switch
    {
        ButtonKind.Step => Palette.OnMint,
        ButtonKind.Main => Palette.OnAmber,
        ButtonKind.Danger => Palette.OnCoral,
        _ => Color.White,
    };

    /// <summary>
    /// Runs for each kind while the static fields are being set, so it can't use a field declared
    /// below the array of buttons. A kind without a case here throws and makes the whole class fail
    /// to initialise, whereas TextOn falls back to white.
    /// </summary>
    private static Surface MakeButton(ButtonKind kind)
    {
        (uint upper, uint middle, uint lower, uint light, uint lip) = kind switch
        {
            ButtonKind.Step => (0x7BF0CBu, 0x2ED6A1u, 0x1DBB8Au, 0xC4FBE7u, 0x0D7556u),
            ButtonKind.Main => (0xFFD76Bu, 0xFFB627u, 0xFF9F1Cu, 0xFFEFB8u, 0xB0610Au),
            ButtonKind.Diamonds => (0x8A54E9u, 0x7F48E0u, 0x6B38CCu, 0xC8A8FFu, 0x43208Fu),
            ButtonKind.Danger => (0xFF9A90u, 0xFF6B66u, 0xF4575Cu, 0xFFD0C8u, 0x9C2338u),
            ButtonKind.Neutral => (0x5567C0u, 0x4759AEu, 0x3D4D9Cu, 0x8C9CE6u, 0x222C62u),
            _ => throw new ArgumentOutOfRangeException(nameof(kind)),
        };
        // The three stops belong to the three fill colours in order, so the middle colour lies
        // just below half the height, at 0.52.
        return new Surface
        {
            Fill = [Color.Hex(upper), Color.Hex(middle), Color.Hex(lower)],
            Stops = [0f, 0.52f, 1f],
            Corner = Look.Px(14f),
            Light = Color.Hex(light),
            LightWidth = Look.Px(2f),
            Lip = Color.Hex(lip),
            LipHeight = Look.Px(4f),
            Shadow = Color.Hex(0x080B26, 0.4f),
            ShadowDrop = Look.Px(7f),
            ShadowBlur = Look.Px(10f),
        };
    }
}
