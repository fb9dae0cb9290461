/*
 * Holds ready-made light settings, each a single shared instance that is created with the class. A
 * property that an entry doesn't set keeps the default of Daylight, so a change of that default
 * also changes these entries. The ToLight vectors aren't of unit length (about 0.87 to 1.05), so
 * code that needs a pure direction must normalise them. Where VisibleSun is set, it differs from
 * ToLight: the sun in the picture and the light on the scene are tuned apart.
 */
using System.Numerics;
using Engine;

/// <summary>The light at different times of day and places. The light of a normal noon is <see cref="Daylight.Noon"/>.</summary>
public static class Daylights
{
    /// <summary>
    /// The visible sun stands low ahead, about 6 degrees up, while the light comes from about 34
    /// degrees and slightly behind. Lighting from the visible sun's place would leave the sides
    /// that face backwards unlit by it.
    /// </summary>
    public static readonly Daylight Golden = new()
    {
        ToLight = new Vector3(-0.74f, 0.5f, -0.12f),
        Sun = Color.Hex(0xffc78c),
        SunStrength = 3f,
        SkyLight = Color.Hex(0xaab6ee),
        GroundLight = Color.Hex(0xc08c78),
        AmbientStrength = 0.72f,
        Rim = Color.Hex(0xffd9a0),
        RimStrength = 0.5f,
        Fog = Color.Hex(0xf29a8c),
        FogTowardsSun = Color.Hex(0xffb870),
        FogDensity = 0.0036f,
        FogPower = 1.6f,
        Horizon = Color.Hex(0xffa878),
        MiddleSky = Color.Hex(0xf08aa4),
        HighSky = Color.Hex(0x6a78dc),
        SkyStrength = 1.3f,
        VisibleSun = new Vector3(-0.16f, 0.1f, 1f),
        Disc = 1f,
        Exposure = 0.68f,
        Saturation = 1.2f,
    };

    /// <summary>
    /// Has the thinnest fog of the set, 0.0029, so distant scenery stays clearest here. VisibleSun
    /// and Disc are left at their defaults.
    /// </summary>
    public static readonly Daylight Coast = new()
    {
        ToLight = new Vector3(0.55f, 0.78f, -0.3f),
        Sun = Color.Hex(0xfff8ea),
        SunStrength = 2.75f,
        SkyLight = Color.Hex(0xa8dcf4),
        GroundLight = Color.Hex(0xc4b48c),
        AmbientStrength = 0.74f,
        Rim = Color.Hex(0xffffff),
        RimStrength = 0.25f,
        Fog = Color.Hex(0xc4e8ee),
        FogTowardsSun = Color.Hex(0xe6f2e4),
        FogDensity = 0.0029f,
        FogPower = 1.7f,
        Horizon = Color.Hex(0xe4f5f0),
        MiddleSky = Color.Hex(0x7fd4ee),
        HighSky = Color.Hex(0x2390de),
        SkyStrength = 1.3f,
        Exposure = 0.68f,
        Saturation = 1.2f,
    };

    /// <summary>
    /// Close to Coast in sun and ambient strength, but its fog is denser, 0.0042 against 0.0029,
    /// and turns from bluish to warm towards the sun.
    /// </summary>
    public static readonly Daylight City = new()
    {
        ToLight = new Vector3(-0.5f, 0.8f, -0.32f),
        Sun = Color.Hex(0xfff5e6),
        SunStrength = 2.7f,
        SkyLight = Color.Hex(0xb2c8f2),
        GroundLight = Color.Hex(0xb09c90),
        AmbientStrength = 0.74f,
        Rim = Color.Hex(0xffffff),
        RimStrength = 0.25f,
        Fog = Color.Hex(0xd2dcec),
        FogTowardsSun = Color.Hex(0xffe8cc),
        FogDensity = 0.0042f,
        FogPower = 1.5f,
        Horizon = Color.Hex(0xf6e6d4),
        MiddleSky = Color.Hex(0x9ccbf0),
        HighSky = Color.Hex(0x3f86d8),
        SkyStrength = 1.3f,
        Exposure = 0.68f,
        Saturation = 1.18f,
    };

    /// <summary>
    /// Shares the strongest sun, 3, with Golden. The warm ground light tints surfaces that face
    /// down, against a blue light from the sky. The visible sun is about 16 degrees up, the light
    /// about 39.
    /// </summary>
    public static readonly Daylight Canyon = new()
    {
        ToLight = new Vector3(0.7f, 0.58f, -0.2f),
        Sun = Color.Hex(0xffd9a2),
        SunStrength = 3f,
        SkyLight = Color.Hex(0x9fc0ee),
        GroundLight = Color.Hex(0xd08a5c),
        AmbientStrength = 0.66f,
        Rim = Color.Hex(0xffe0b0),
        RimStrength = 0.35f,
        Fog = Color.Hex(0xf4c49a),
        FogTowardsSun = Color.Hex(0xffdca8),
        FogDensity = 0.0034f,
        FogPower = 1.6f,
        Horizon = Color.Hex(0xffdcae),
        MiddleSky = Color.Hex(0x8fd0e4),
        HighSky = Color.Hex(0x2f8fce),
        SkyStrength = 1.3f,
        VisibleSun = new Vector3(0.4f, 0.3f, 1f),
        Disc = 1f,
        Exposure = 0.68f,
        Saturation = 1.18f,
    };

    /// <summary>
    /// Its fog is denser than that of the other sunny outdoor entries, and its greenish colour
    /// changes to yellow towards the sun. The sun is drawn at about 19 degrees, but lights from
    /// about 46.
    /// </summary>
    public static readonly Daylight Forest = new()
    {
        ToLight = new Vector3(-0.6f, 0.62f, 0.1f),
        Sun = Color.Hex(0xffe2a6),
        SunStrength = 2.9f,
        SkyLight = Color.Hex(0x9cc4d4),
        GroundLight = Color.Hex(0x74806c),
        AmbientStrength = 0.72f,
        Rim = Color.Hex(0xffe9b8),
        RimStrength = 0.45f,
        Fog = Color.Hex(0xa4cdc0),
        FogTowardsSun = Color.Hex(0xf8dc9c),
        FogDensity = 0.0056f,
        FogPower = 1.35f,
        Horizon = Color.Hex(0xd6ecc8),
        MiddleSky = Color.Hex(0x92d0c8),
        HighSky = Color.Hex(0x4a9cc0),
        SkyStrength = 1.3f,
        VisibleSun = new Vector3(-0.3f, 0.35f, 1f),
        Disc = 1f,
        Exposure = 0.7f,
        Saturation = 1.16f,
    };

    /// <summary>
    /// Here the light comes clearly from ahead, with z at 0.62, on the same side as the visible
    /// sun. Surfaces that face backwards therefore get little direct light, and the rim strength of
    /// 0.8 helps to keep their outlines readable. SkyStrength isn't set, unlike in the daytime
    /// entries above.
    /// </summary>
    public static readonly Daylight Dusk = new()
    {
        ToLight = new Vector3(-0.55f, 0.42f, 0.62f),
        Sun = Color.Hex(0xff9a6a),
        SunStrength = 1.5f,
        SkyLight = Color.Hex(0x7f78d8),
        GroundLight = Color.Hex(0x8a4a72),
        AmbientStrength = 0.66f,
        Rim = Color.Hex(0xffa070),
        RimStrength = 0.8f,
        Fog = Color.Hex(0xb8587a),
        FogTowardsSun = Color.Hex(0xff9a5c),
        FogDensity = 0.0042f,
        FogPower = 1.5f,
        Horizon = Color.Hex(0xff8a5c),
        MiddleSky = Color.Hex(0xa8468a),
        HighSky = Color.Hex(0x2a2a78),
        VisibleSun = new Vector3(-0.1f, 0.05f, 1f),
        Disc = 1f,
        Exposure = 0.78f,
        Saturation = 1.2f,
    };

    /// <summary>
    /// The weakest sun of the set, 0.62, is offset by the highest exposure, 0.9. Raising one
    /// without lowering the other brightens the whole picture. Shadows are set to 0, and this is
    /// the entry that sets Stars.
    /// </summary>
    public static readonly Daylight Night = new()
    {
        ToLight = new Vector3(0.45f, 0.7f, -0.5f),
        Sun = Color.Hex(0x8fa8ff),
        SunStrength = 0.62f,
        SkyLight = Color.Hex(0x7a62e0),
        GroundLight = Color.Hex(0xa0408c),
        AmbientStrength = 0.6f,
        Rim = Color.Hex(0xff7ad0),
        RimStrength = 0.55f,
        Fog = Color.Hex(0x52308c),
        FogTowardsSun = Color.Hex(0x6a3a8a),
        FogDensity = 0.005f,
        FogPower = 1.4f,
        Horizon = Color.Hex(0xa8409c),
        MiddleSky = Color.Hex(0x40287e),
        HighSky = Color.Hex(0x0c1030),
        Stars = 1f,
        Exposure = 0.9f,
        Saturation = 1.16f,
        Shadows = 0f,
    };

    /// <summary>
    /// The densest fog, 0.0074, goes with the lowest fog power, 1.25. Fog and horizon are similar
    /// greys, so that distant scenery fades into the sky without a hard edge. Shadows are 0, as in
    /// Night.
    /// </summary>
    public static readonly Daylight Rain = new()
    {
        ToLight = new Vector3(0.3f, 0.85f, -0.4f),
        Sun = Color.Hex(0xa9bce0),
        SunStrength = 0.85f,
        SkyLight = Color.Hex(0x8ea2c8),
        GroundLight = Color.Hex(0x59627c),
        AmbientStrength = 0.68f,
        Rim = Color.Hex(0xcfe0ff),
        RimStrength = 0.7f,
        Fog = Color.Hex(0x75889f),
        FogTowardsSun = Color.Hex(0x90a2b6),
        FogDensity = 0.0074f,
        FogPower = 1.25f,
        Horizon = Color.Hex(0x8496ae),
        MiddleSky = Color.Hex(0x5a6a88),
        HighSky = Color.Hex(0x2f3a56),
        Exposure = 0.78f,
        Saturation = 1.12f,
        Shadows = 0f,
    };

    /// <summary>
    /// Combines the lowest ambient strength, 0.5, with the strongest rim, 0.9, so shapes stand out
    /// by their edges more than by fill light. The fog goes from brown to nearly white towards the
    /// light, which gives the far end a glow.
    /// </summary>
    public static readonly Daylight Tunnel = new()
    {
        ToLight = new Vector3(0.15f, 0.9f, -0.45f),
        Sun = Color.Hex(0xffe0b8),
        SunStrength = 1.15f,
        SkyLight = Color.Hex(0xf4d8c0),
        GroundLight = Color.Hex(0x6a5468),
        AmbientStrength = 0.5f,
        Rim = Color.Hex(0xffb060),
        RimStrength = 0.9f,
        Fog = Color.Hex(0xb8744a),
        FogTowardsSun = Color.Hex(0xffeec8),
        FogDensity = 0.0046f,
        FogPower = 1.9f,
        Horizon = Color.Hex(0xffd9a8),
        MiddleSky = Color.Hex(0x7a5048),
        HighSky = Color.Hex(0x3a2c34),
        Exposure = 0.86f,
        Saturation = 1.22f,
        Shadows = 0f,
    };

    /// <summary>
    /// Both fog colours are equal, so the fog looks the same in all directions. The sky is lightest
    /// at the top, not darkest as in the outdoor entries, which gives light from overhead. Shadows
    /// isn't set to 0 here, unlike in the three entries before.
    /// </summary>
    public static readonly Daylight Garage = new()
    {
        ToLight = new Vector3(-0.35f, 0.85f, -0.5f),
        Sun = Color.Hex(0xfff0dc),
        SunStrength = 2.3f,
        SkyLight = Color.Hex(0x9ab4ea),
        GroundLight = Color.Hex(0x5a4a6a),
        AmbientStrength = 0.55f,
        Rim = Color.Hex(0x7fd8ff),
        RimStrength = 0.8f,
        Fog = Color.Hex(0x2a2c44),
        FogTowardsSun = Color.Hex(0x2a2c44),
        FogDensity = 0.006f,
        FogPower = 1.5f,
        Horizon = Color.Hex(0xd8e8ff),
        MiddleSky = Color.Hex(0x8aa4d8),
        HighSky = Color.Hex(0xf4f8ff),
        Exposure = 0.72f,
        Saturation = 1.16f,
    };
}
