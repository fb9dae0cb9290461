using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Numerics;
using Engine;

/// <summary>Reads a table of cars, plants or landscapes. Lines that begin with "#" are remarks; "-" is an empty cell.</summary>
public static class WorldTable
{
    /// <summary>Makes an object from each row. If a row can't be read, the error names it.</summary>
    public static Dictionary<string, T> Read<T>(string asset, Func<Row, T> make) => Read(asset, Assets.Text(asset), make);

    public static Dictionary<string, T> Read<T>(string name, string text, Func<Row, T> make)
    {
        var things = new Dictionary<string, T>();
        string[]? head = null;
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (line[0] == '#')
                continue;
            string[] cells = line.Split('\t');
            if (head == null)
            {
                head = cells;
                continue;
            }
            if (things.ContainsKey(cells[0]))
                throw new InvalidDataException($"{name}: two rows are called '{cells[0]}'");
            try
            {
                things.Add(cells[0], make(new Row(head, cells)));
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                throw new InvalidDataException($"{name}: the row of '{cells[0]}' cannot be read: {e.Message}", e);
            }
        }
        return things;
    }

    internal static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
        ? number
        : throw new FormatException($"'{text}' is no number");

    /// <summary>One row. Read its cells by the names of their columns.</summary>
    public readonly struct Row(string[] head, string[] cells)
    {
        public string this[string column]
        {
            get
            {
                int index = Array.IndexOf(head, column);
                if (index < 0)
                    throw new ArgumentException($"there is no column '{column}'");
                return index < cells.Length ? cells[index] : "";
            }
        }

        public string[] Words(string column) => this[column] is "" or "-" ? [] : this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);

        public float[] Numbers(string column) => Array.ConvertAll(Words(column), Number);

        public float Single(string column) => Number(this[column]);

        public Color[] Colors(string column) => Array.ConvertAll(Words(column), Color.Parse);

        /// <summary>Points written as "x:y".</summary>
        public Vector2[] Points(string column) => Array.ConvertAll(Words(column), static text =>
        {
            string[] parts = text.Split(':');
            return new Vector2(Number(parts[0]), Number(parts[1]));
        });

        /// <summary>Names with numbers, written as "name:1,2".</summary>
        public NamedNumbers[] Named(string column) => Array.ConvertAll(Words(column), static text =>
        {
            string[] parts = text.Split(':');
            return new NamedNumbers(parts[0], parts.Length > 1 ? Array.ConvertAll(parts[1].Split(','), Number) : []);
        });
    }
}

/// <summary>A name from a table with its numbers: an extra of a car, or an object beside the road.</summary>
public sealed record NamedNumbers(string Name, float[] Numbers)
{
    public float Number(int index, float otherwise) => index < Numbers.Length ? Numbers[index] : otherwise;
}
