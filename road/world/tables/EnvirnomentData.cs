using System.Collections.Generic;

/// <summary>One environment: some pieces of road, each with its weight.</summary>
public sealed class EnvirnomentData
{
    public List<ModuleData> modules = [];

    /// <summary>The number of its first piece.</summary>
    public int offset;

    /// <summary>Takes the weights of its pieces, which count from 1.</summary>
    public EnvirnomentData(int first, int last, float[] weights)
    {
        offset = first - 1;
        for (int i = offset; i < last; i++)
            modules.Add(new ModuleData(weights[i]));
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
