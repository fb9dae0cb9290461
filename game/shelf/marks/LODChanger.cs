using Engine;

namespace Quorvi;

/// <summary>Says which copies of its objects a scene is laid out with. They are in their places when the game runs: then it changes nothing.</summary>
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
