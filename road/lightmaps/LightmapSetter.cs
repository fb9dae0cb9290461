using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Quorvi.LightmapHelper;

/// <summary>What happens to a mesh's own corner colours when light is baked into them.</summary>
public enum ColorPolicy
{
    Copy,
    Remove,
    Replace,
}

/// <summary>How an object takes part in baked light.</summary>
public enum LightmapObjectType
{
    None = 0,
    NonTemplate = 10,
    Template = 20,
    LightmapUser = 40,
    BakedTemplateMeshUser = 50,
}

/// <summary>Whether a renderer uses its own light map settings or those of another renderer.</summary>
public enum LightmapSettingsSource
{
    Own,
    Other,
}

/// <summary>The material that carries the baked light.</summary>
public enum MaterialType
{
    None,
    Atlas,
    Palm,
    Road,
    Overpass,
}

/// <summary>The place of a renderer's baked light; index -1 means that it has none.</summary>
public record struct ObjectLightMapData(int lightmapIndex, Vector4 lightmapScaleOffset, string GUID, bool ready);

/// <summary>Lets the copies of a road piece share the meshes into which the light of their template was baked.</summary>
public sealed class LightmapSetter : Component
{
    private static readonly Vector4 whole = new(1f, 1f, 0f, 0f);

    public ColorPolicy vertexColorPolicy;
    public string uniqueId = "";
    public LightmapObjectType lightmapObjectType;
    public MeshRenderer? thisRenderer;

    /// <summary>The setter of the template whose baked meshes this one uses.</summary>
    public LightmapSetter? templateSetter;
    public MeshRenderer? templateRenderer;
    public int generatedMeshNo;
    public List<Mesh> sourceMeshes = [];
    public List<Mesh> generatedMeshes = [];
    public string meshNameSuffix = "light";
    public ObjectLightMapData lightmapSettings = new(-1, whole, "", false);
    public ObjectLightMapData defaultLightmapSettings = new(-1, whole, "", false);
    public LightmapSettingsSource lightmapSource;
    public bool changeMesh = true;
    public MaterialType materialType;
    public List<int> usedMatsNo = [0];

    public MeshRenderer? GetThisRenderer() => thisRenderer ??= Get<MeshRenderer>();

    public Mesh GetGeneratedMesh(int index) => generatedMeshes[index];

    public void Refresh()
    {
        if (lightmapObjectType != LightmapObjectType.BakedTemplateMeshUser || !Life.Alive(templateSetter))
            return;
        GetThisRenderer()?.Mesh = templateSetter.GetGeneratedMesh(generatedMeshNo);
        ResetDefaultLightmap();
    }

    /// <summary>Clears the renderer's light map, because its light is baked into the mesh.</summary>
    public void ResetDefaultLightmap()
    {
        if (GetThisRenderer() is not { } renderer)
            return;
        LightmapInfo info = LightmapInfo.Of(renderer);
        info.lightmapIndex = -1;
        info.lightmapScaleOffset = whole;
    }

    public void GetRenderer()
    {
        lightmapSource = LightmapSettingsSource.Other;
        if (GetThisRenderer() is not { } renderer)
            return;
        LightmapInfo info = LightmapInfo.Of(renderer);
        defaultLightmapSettings = new ObjectLightMapData(info.lightmapIndex, info.lightmapScaleOffset, uniqueId, false);
    }

    public void Reset() => GetRenderer();

    public void ApplyBuildSettings() => Refresh();

    public void ApplyForRenderers(IReadOnlyList<LightmapSetter> elements)
    {
        foreach (LightmapSetter setter in elements)
        {
            setter.Refresh();
            setter.Destroy();
        }
    }

    public Vector4 GetLightmapOffset() => GetThisRenderer() is { } renderer ? LightmapInfo.Of(renderer).lightmapScaleOffset : whole;

    /// <summary>The place of a mesh in the list of sources; a new one comes last.</summary>
    public int TryAddSourceMesh(Mesh sharedMesh)
    {
        int known = sourceMeshes.IndexOf(sharedMesh);
        if (known >= 0)
            return known;
        sourceMeshes.Add(sharedMesh);
        return sourceMeshes.Count - 1;
    }

    public string GetUniqueID() => uniqueId;

    public string GetOrCreateUniqueID() => uniqueId;

    public void SetUniqueID(string newID) => uniqueId = newID;

    protected override void OnCreated() => Refresh();
}
