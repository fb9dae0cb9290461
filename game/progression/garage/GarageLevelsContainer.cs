using System.Collections.Generic;

/// <summary>The table of garage levels: how many blueprints each step takes.</summary>
public sealed class GarageLevelsContainer : ContentContainer
{
    private static GarageLevelsContainer? instance;

    private readonly List<int> blueprintsRequired = [];

    private GarageLevelsContainer() => contentName = "garage_level";

    public static GarageLevelsContainer Instance => Loaded(instance ??= new GarageLevelsContainer());

    public int GetMaxLevel() => blueprintsRequired.Count;

    /// <summary>The blueprints that all steps up to and including this one take together; 0 if there is no such step.</summary>
    public int GetRequiredBlueprints(int level) => level >= 0 && level < blueprintsRequired.Count ? blueprintsRequired[level] : 0;

    protected override void ReadRow(Cells row) => blueprintsRequired.Add(GetRequiredBlueprints(GetMaxLevel() - 1) + row.Int(2));
}
