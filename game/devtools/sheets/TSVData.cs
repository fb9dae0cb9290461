using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Text;

namespace Quorvi.GoogleDriveAccess;

/// <summary>A downloaded sheet: its rows with their fields by column name.</summary>
/// <remarks>"#IGNORE" in the first column skips a row, "#EOF" ends the table.</remarks>
public sealed class TSVData : IEnumerable<TSVData.Row>
{
    public const int DefaultDescriptorRowNumber = 2;

    private const string IgnoreMark = "#IGNORE";
    private const string EndMark = "#EOF";

    private static readonly string[] newlineChars = ["\r\n", "\n"];

    private readonly List<Row> rows = [];

    public int Count => rows.Count;

    public Row this[int rowIndex] => rows[rowIndex];

    /// <summary>The fields of all lines. Each line gets as many fields as the first line has.</summary>
    public static List<string[]> GetMatrixFromTSVText(string text)
    {
        string[] lines = SplitLines(text);
        int columns = lines[0].Split('\t').Length;
        var matrix = new List<string[]>(lines.Length);
        foreach (string line in lines)
        {
            string[] given = line.Split('\t');
            var fields = new string[columns];
            Array.Fill(fields, "");
            Array.Copy(given, fields, Math.Min(given.Length, columns));
            matrix.Add(fields);
        }
        return matrix;
    }

    public static List<string[]> GetMatrixFromTSVFile(string filePath) => GetMatrixFromTSVText(File.ReadAllText(filePath));

    /// <summary>Reads a sheet.</summary>
    /// <param name="descriptorRowNumber">The line with the column names, counted from 1; -1 for the second line, as usual.</param>
    public static TSVData GetDataFromTSVText(string text, int descriptorRowNumber = -1)
    {
        if (descriptorRowNumber == -1)
            descriptorRowNumber = DefaultDescriptorRowNumber;
        ArgumentOutOfRangeException.ThrowIfLessThan(descriptorRowNumber, 1);

        var data = new TSVData();
        string[] lines = SplitLines(text);
        List<string[]> matrix = GetMatrixFromTSVText(text);
        for (int i = descriptorRowNumber; i < matrix.Count; i++)
        {
            string[] fields = matrix[i];
            if (fields[0] == EndMark)
                break;
            // A text that ends with a line break has an empty last line: that is no row.
            if (fields[0] != IgnoreMark && lines[i].Length > 0)
                data.Add(Row.Of(matrix[descriptorRowNumber - 1], fields));
        }
        return data;
    }

    public static TSVData GetDataFromTSVFile(string filePath, int descriptorRowNumber = -1) =>
        GetDataFromTSVText(File.ReadAllText(filePath), descriptorRowNumber);

    public static string GetTag() => "[TSVData] ";

    public void Add(Row row) => rows.Add(row);

    public Row? FindRow(Predicate<Row> predicate) => rows.Find(predicate);

    public IEnumerator<Row> GetEnumerator() => rows.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static string[] SplitLines(string text) => text.Split(newlineChars, StringSplitOptions.None);

    /// <summary>The fields of one line by column name, in the order of the columns.</summary>
    public sealed class Row : IEnumerable<KeyValuePair<string, string>>
    {
        private readonly OrderedDictionary<string, string> dict = [];

        public int Count => dict.Count;

        public string this[string key] => dict[key];

        public static string ToPrintableString(IReadOnlyList<string> list) => ListExtensions.ToPrintableString(list);

        public bool ContainsKey(string key) => dict.ContainsKey(key);

        public void Add(string key, string value) => dict.Add(key, value);

        public bool TryGetValue(string key, out string? value) => dict.TryGetValue(key, out value);

        public string DebugKeysString() => ToPrintableString([.. dict.Keys]);

        public string DebugValsString() => ToPrintableString([.. dict.Values]);

        public string ToDebugString()
        {
            var text = new StringBuilder("{");
            foreach ((string name, string value) in dict)
                text.Append("\n\t").Append(name).Append(": ").Append(value);
            return text.Append("\n}").ToString();
        }

        public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => dict.GetEnumerator();

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        /// <summary>Columns without a name are left out; of two with the same name the first counts.</summary>
        internal static Row Of(string[] names, string[] fields)
        {
            var row = new Row();
            for (int i = 0; i < names.Length; i++)
            {
                if (names[i].Length > 0)
                    row.dict.TryAdd(names[i].Trim(), fields[i]);
            }
            return row;
        }
    }
}
