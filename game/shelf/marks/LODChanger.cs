using Engine;

namespace Quorvi;

/// <summary>Holds the level of detail with which a scene was laid out. The methods do nothing.</summary>
public sealed class LODChanger : Component
{
    public string path = "Assets/Prefabs/";
    public uint lodLevel;

    public void InstantiateNewObjects()
    {
    }

    public void ChangeLodLevel()
    {
    }
}
