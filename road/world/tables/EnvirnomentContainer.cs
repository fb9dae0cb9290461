using System.Collections.Generic;

/// <summary>The table of environments: which pieces of road belong together. The road doesn't use it yet.</summary>
public sealed class EnvirnomentContainer : ContentContainer
{
    private const string ModulesName = "envirnoment_modules";
    private const int RangeCell = 1;
    private const int WeightCell = 2;

    private static EnvirnomentContainer? instance;

    public List<EnvirnomentData> envirnoments = [];

    public static EnvirnomentContainer Instance => Loaded(instance ??= new EnvirnomentContainer { contentName = "envirnoment_groups" });

    /// <summary>Chooses a piece of road by a value from 0 to 1, and returns its index. Returns 0 if the table doesn't have the environment.</summary>
    public int GetModule(int envirnomentType, float value) =>
        envirnomentType < 0 || envirnomentType >= envirnoments.Count ? 0 : envirnoments[envirnomentType].GetModule(value);

    protected override void LoadContent(string[] count, string[] lines) => Load(lines, ContentManager.LoadLines(ModulesName));

    internal void Load(string[] groups, string[] modules)
    {
        // A row that can't be read keeps its place, because the groups refer to rows by their number.
        var weights = new float[modules.Length];
        ReadRows(ModulesName, modules, row => weights[row.Index] = row.Float(WeightCell));
        ReadRows(contentName, groups, row =>
        {
            (float first, float last) = row.Range(RangeCell);
            envirnoments.Add(new EnvirnomentData((int)first, (int)last, weights));
        });
    }
}
