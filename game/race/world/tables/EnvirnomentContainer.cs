/*
 * Turns two text tables into a list of environments and picks pieces of road from it. The row
 * order of the groups table gives each environment its number, counted from 0, so moving a row
 * changes what callers get. LoadContent receives the groups, fetches the table of pieces itself
 * and passes both to Load.
 */
using System.Collections.Generic;
using System.Globalization;

/// <summary>The table of environments: which pieces of road belong together.</summary>
public sealed class EnvirnomentContainer : ContentContainer
{
    private const string ModulesName = "envirnoment_modules";
    private const int RangeCell = 1;

    private static EnvirnomentContainer? instance;

    public List<EnvirnomentData> envirnoments = [];

    public static EnvirnomentContainer Instance => instance ??= new EnvirnomentContainer { contentName = "envirnoment_groups" };

    /// <summary>A piece of an environment; 0 for environments outside the table.</summary>
    public int GetModule(int envirnomentType, float value) =>
        envirnomentType < 0 || envirnomentType >= envirnoments.Count ? 0 : envirnoments[envirnomentType].GetModule(value);

    protected override void LoadContent(string[] count, string[] lines) => Load(lines, ContentManager.LoadLines(ModulesName));

    internal void Load(string[] groups, string[] modules)
    {
        for (int i = 1; i < groups.Length; i++)
        {
            string[] range = groups[i].Split('\t')[RangeCell].Split(';');
            var data = new EnvirnomentData();
            data.Load(Number(range[0]), Number(range[1]), modules);
            envirnoments.Add(data);
        }
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
