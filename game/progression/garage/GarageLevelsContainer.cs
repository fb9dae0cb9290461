using System.Collections.Generic;

/// <summary>The table of garage levels, with the blueprints that each level takes.</summary>
public sealed class GarageLevelsContainer : ContentContainer
{
    private static GarageLevelsContainer? instance;

    private readonly List<int> blueprintsRequired = [];

    private GarageLevelsContainer() => contentName = "garage_level";

    public static GarageLevelsContainer Instance => Loaded(instance ??= new GarageLevelsContainer());

    public int GetMaxLevel() => blueprintsRequired.Count;

    /// <summary>How many blueprints the garage needs in all to rise above this level; 0 for the highest level.</summary>
    public int GetRequiredBlueprints(int level) => level >= 0 && level < blueprintsRequired.Count ? blueprintsRequired[level] : 0;

    protected override void ReadRow(Cells row) => blueprintsRequired.Add(GetRequiredBlueprints(GetMaxLevel() - 1) + row.Int(2));
}
