/*
 * Named colours that the surfaces, rings, frames and labels of the ui read. PartSurfaces takes its
 * copies when its static fields are set up, so a colour changed here reaches the surfaces built
 * from it.
 */
using Engine;

/// <summary>The colours of the game: warm where things happen, calm navy where you read.</summary>
public static class Palette
{
    public static readonly Color Well = Color.Hex(0x0E1534);
    /// <summary>
    /// RarityFrame blends the last colour of its faces 70 percent towards this one, so a change
    /// here also shifts the cards.
    /// </summary>
    public static readonly Color Navy = Color.Hex(0x101735);
    public static readonly Color Panel = Color.Hex(0x1B2550);
    public static readonly Color Row = Color.Hex(0x27336B);
    public static readonly Color Stroke = Color.Hex(0x40509A);
    public static readonly Color Edge = Color.Hex(0x5266BC);
    public static readonly Color Off = Color.Hex(0x39447A);

    public static readonly Color Text = Color.Hex(0xF4F6FF);
    public static readonly Color Text2 = Color.Hex(0xB3BEE8);
    /// <summary>
    /// The word on a switch that is off, read against the fill of SwitchOff; OnMint is its
    /// counterpart for SwitchOn.
    /// </summary>
    public static readonly Color TextOff = Color.Hex(0xD6DDF9);

    public static readonly Color Mint = Color.Hex(0x2ED6A1);
    public static readonly Color MintText = Color.Hex(0x5BE8B8);
    public static readonly Color OnMint = Color.Hex(0x04271C);
    public static readonly Color Amber = Color.Hex(0xFFB627);
    public static readonly Color AmberText = Color.Hex(0xFFC24A);
    public static readonly Color OnAmber = Color.Hex(0x2A1500);
    /// <summary>
    /// RarityLook writes this value, VioletText and Ice as its own numbers. Changing them here
    /// leaves the rarities as they are.
    /// </summary>
    public static readonly Color Violet = Color.Hex(0x8750EA);
    public static readonly Color VioletText = Color.Hex(0xC9A6FF);
    public static readonly Color Coral = Color.Hex(0xFF5D5D);
    public static readonly Color CoralText = Color.Hex(0xFF8B85);
    public static readonly Color OnCoral = Color.Hex(0x33060F);
    public static readonly Color Ice = Color.Hex(0x7FE3FF);
    public static readonly Color Pink = Color.Hex(0xFF8FBF);
    public static readonly Color Badge = Color.Hex(0xD6344A);
}
