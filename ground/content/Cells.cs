using System;
using System.Globalization;

/// <summary>One row of a content table. Columns count from 0; "-" is an empty cell.</summary>
/// <remarks>Reading a missing or wrong cell throws. The table then leaves out the whole row.</remarks>
public sealed class Cells(string table, int line, int index, string[] cells)
{
    private const string Nothing = "-";

    public int Count => cells.Length;

    /// <summary>The row's place below the titles, from 0. Rows that were left out count, too.</summary>
    public int Index => index;

    /// <summary>False for "-", for a cell without text, and for a column that the row doesn't reach.</summary>
    public bool Has(int column) => column < cells.Length && cells[column] is not ("" or Nothing);

    public string Text(int column)
    {
        if (column >= cells.Length)
            throw Fault(column, "is missing");
        return Has(column) ? cells[column] : "";
    }

    public int Int(int column) => Number<int>(column, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent);

    public float Float(int column) => Number<float>(column, NumberStyles.Float);

    public double Double(int column) => Number<double>(column, NumberStyles.Float);

    public BigNumber Big(int column) => Double(column);

    /// <summary>0 or 1, or words such as TRUE and NO.</summary>
    public bool Bool(int column) => Text(column).ToUpperInvariant() switch
    {
        "" or "0" or "FALSE" or "NO" => false,
        "1" or "TRUE" or "YES" => true,
        _ => throw Fault(column, $"is '{cells[column]}', which is neither 0 nor 1"),
    };

    /// <summary>A word that names a member of an enumeration.</summary>
    public T Word<T>(int column)
        where T : struct, Enum =>
        Words.Read<T>(Text(column)) ?? throw Fault(column, $"is '{cells[column]}', which the game doesn't know");

    /// <summary>The numbers of a cell such as "60;120".</summary>
    public float[] Floats(int column) =>
        Array.ConvertAll(Text(column).Split(';', StringSplitOptions.RemoveEmptyEntries), part => Parse<float>(column, part, NumberStyles.Float));

    /// <summary>The whole numbers of a cell such as "3;7".</summary>
    public int[] Ints(int column) =>
        Array.ConvertAll(Text(column).Split(';', StringSplitOptions.RemoveEmptyEntries), part => Parse<int>(column, part, NumberStyles.Integer));

    /// <summary>The two ends of the range in a cell such as "60;120". A single number stands for both ends.</summary>
    public (float Least, float Most) Range(int column)
    {
        float[] ends = Floats(column);
        return ends.Length is 1 or 2 ? (ends[0], ends[^1]) : throw Fault(column, $"is '{Text(column)}', which is no range such as 60;120");
    }

    /// <summary>The exception to throw if a cell holds something that the game doesn't know.</summary>
    public FormatException Fault(int column, string fault) => new($"{table}.tsv:{line}: cell {column + 1} {fault}");

    private T Number<T>(int column, NumberStyles style)
        where T : struct, System.Numerics.INumber<T>
    {
        string text = Text(column);
        return text.Length == 0 ? default : Parse<T>(column, text, style);
    }

    private T Parse<T>(int column, string text, NumberStyles style)
        where T : struct, System.Numerics.INumber<T> =>
        T.TryParse(text, style, CultureInfo.InvariantCulture, out T number) && T.IsFinite(number)
            ? number
            : throw Fault(column, $"is '{text}', which is no {(T.IsInteger(T.One / (T.One + T.One)) ? "whole " : "")}number");
}
