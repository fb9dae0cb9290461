using System.Numerics;
using Engine;

/// <summary>The presets of the graphics quality. They decide about shadows, reflections and details.</summary>
public sealed class ShaderGlobalVariableSetter : Component
{
    public const int defaultQuality = (int)Quality.High;

    /// <summary>The key of the fog's numbers. Only the first one is used: a factor for the thickness of the fog.</summary>
    public const string FogVector = "_FogVector";

    private const string AtlasVector = "_AtlasVector";

    /// <summary>The chosen preset.</summary>
    public int selectedQualityNo;
    public int _TileCount;
    public int _TileSize;
    public int _TilemapDimension;
    public int _LightMapExposure;

    /// <summary>The weather lowers this factor for the presets' fog colours. Nothing reads these colours yet.</summary>
    public float fogBrightness = 1f;
    public GraphicSettings[] availableQualities = [];
    public GraphicSettings? currentQuality;

    public static ShaderGlobalVariableSetter? instance => World.One<ShaderGlobalVariableSetter>();

    private GraphicSettings? Selected =>
        selectedQualityNo >= 0 && selectedQualityNo < availableQualities.Length ? availableQualities[selectedQualityNo] : null;

    public void Refresh()
    {
        SetShaderQuality();
        if (Selected is not { } preset)
            return;
        ShaderGlobals.Set(FogVector, new Vector4(preset.fogValue, preset.fogClamp, preset.fogHeight, preset.fogStop));
        ShaderGlobals.Set(AtlasVector, new Vector4(_TileCount, _TileSize, _TilemapDimension, _LightMapExposure));
        ShaderGlobals.Set(preset.fogColorBottom, Light(preset.color1, 1f));
        ShaderGlobals.Set(preset.fogColorTop, Light(preset.color2, 1f));
        ShaderGlobals.Set(preset.CubemapRef, preset.Cubemap);
        ShaderGlobals.Set(preset.TextureRef, preset.Texture);
    }

    public void SetShaderQuality()
    {
        if (Selected is { } preset)
            currentQuality = preset;
        Apply();
    }

    /// <summary>Uses another preset until <see cref="RestoreQuality"/>. The chosen one stays selected.</summary>
    public void SetShaderQuality(int n)
    {
        currentQuality = n >= 0 && n < availableQualities.Length ? availableQualities[n] : null;
        Apply();
    }

    public void RestoreQuality() => SetShaderQuality(selectedQualityNo);

    public void ChangeQuality()
    {
        if (availableQualities.Length == 0)
            return;
        selectedQualityNo = (selectedQualityNo + 1) % availableQualities.Length;
        Refresh();
    }

    protected override void OnStart()
    {
        Refresh();
        SetShaderQuality();
    }

    protected override void OnStep()
    {
        if (Selected is not { } preset)
            return;
        ShaderGlobals.Set(preset.fogColorBottom, Light(preset.color1, fogBrightness));
        ShaderGlobals.Set(preset.fogColorTop, Light(preset.color2, fogBrightness));
    }

    private static Vector4 Light(Color color, float brightness) => new Vector4(color.R, color.G, color.B, color.A) * brightness;

    private void Apply()
    {
        Quality quality = currentQuality?.quality ?? (Quality)defaultQuality;
        ShaderGlobals.MaximumDetail = (int)quality;
        Lighting.ShadowsOn = quality >= Quality.Mid;
        Lighting.MirrorOn = quality >= Quality.High;
        // The piece around the camera has the distance 0. With -1, even this piece uses its simple look.
        RoadPiece.FarFrom = quality switch { Quality.High => 170f, Quality.Mid => 110f, _ => -1f };
        Car.FarFrom = quality switch { Quality.High => 85f, Quality.Mid => 60f, _ => 15f };
    }

    /// <summary>One quality preset.</summary>
    public sealed class GraphicSettings
    {
        public Quality quality;

        /// <summary>A factor for the thickness of the fog. The three numbers after it aren't used yet.</summary>
        public float fogValue = 1f;
        public float fogClamp = 1f;
        public float fogHeight;
        public float fogStop;
        public string fogColorBottom = "_FogColorBottom";
        public Color color1 = Color.White;
        public string fogColorTop = "_FogColorTop";
        public Color color2 = Color.White;

        /// <summary>Two pictures, and their names in <see cref="ShaderGlobals"/>. Nothing uses them yet.</summary>
        public string CubemapRef = "_Cubemap";
        public Picture? Cubemap;
        public string TextureRef = "_Texture";
        public Picture? Texture;
    }
}
