/// <summary>A copy of one skill's levels for the developer's data viewer.</summary>
public struct SkillDataViewer
{
    public SkillLevelData[] data;

    public void Load(int id) => data = [.. SkillsDataContainer.Instance.GetData()[id].skillData];
}
