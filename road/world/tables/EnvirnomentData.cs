using System.Collections.Generic;

/// <summary>One environment: some pieces of road, each with its weight.</summary>
public sealed class EnvirnomentData
{
    public List<ModuleData> modules = [];

    /// <summary>The index of its first piece, from 0.</summary>
    public int offset;

    /// <summary>Takes the weights of the pieces from the first to the last. These two numbers count from 1.</summary>
    public EnvirnomentData(int first, int last, float[] weights)
    {
        offset = first - 1;
        for (int i = offset; i < last; i++)
            modules.Add(new ModuleData(weights[i]));
    }

    /// <summary>Chooses a piece by a value from 0 to 1; the first piece if the value reaches the sum of all weights.</summary>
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

/// <summary>The weight of a piece of road in a random choice.</summary>
public readonly record struct ModuleData(float probability);
