using System.Collections.Generic;
using System.Globalization;

/// <summary>One environment: some pieces of road, each with its weight.</summary>
public sealed class EnvirnomentData
{
    private const int WeightCell = 2;

    public List<ModuleData> modules = [];

    /// <summary>The number of its first piece.</summary>
    public int offset;

    /// <summary>Takes its rows out of the table of pieces; the first data row is line 1.</summary>
    public void Load(int first, int last, string[] lines)
    {
        offset = first - 1;
        for (int i = first; i <= last; i++)
            modules.Add(new ModuleData(float.Parse(lines[i].Split('\t')[WeightCell], NumberStyles.Float, CultureInfo.InvariantCulture)));
    }

    /// <summary>The piece whose share of the weights holds a value from 0 to 1; the first one when none does.</summary>
    public int GetModule(float value)
    {
        float from = 0f;
        for (int i = 0; i < modules.Count; i++)
        {
            float to = from + modules[i].probability;
            if (from <= value && value < to)
                return i + offset;
            from = to;
        }
        return offset;
    }
}

/// <summary>How often a piece of road is drawn, against its neighbours in the table.</summary>
public readonly record struct ModuleData(float probability);
