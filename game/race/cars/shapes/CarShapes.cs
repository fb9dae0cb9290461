/*
 * Turns a tab-separated text table into car shapes and keeps the result for later lookups by name.
 * The first use of All or Get loads the asset through Load, and Read takes the first line that is
 * not a comment as column names. Each later line becomes a Cells view, from which Row builds one
 * CarShape by column name, so the order of columns is free. Errors in a row come out as
 * InvalidDataException with the row's first cell.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Numerics;
using Engine;

/// <summary>The table of all cars, read once. A new car is a new row.</summary>
public static class CarShapes
{
    private const string Table = "world/cars.tsv";

    /// <summary>
    /// Stays null until a read succeeds. A failed read stores nothing, so the next call tries
    /// again.
    /// </summary>
    private static Dictionary<string, CarShape>? all;

    public static IReadOnlyCollection<CarShape> All => Load().Values;

    public static CarShape Get(string name) =>
        Load().TryGetValue(name, out CarShape? shape) ? shape : throw new ArgumentException($"{Table} has no car '{name}'.");

    public static Dictionary<string, CarShape> Read(string text)
    {
        var shapes = new Dictionary<string, CarShape>();
        string[]? head = null;
        // Trimming also removes a carriage return, and blank lines are dropped, so line[0] exists.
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
            try
            {
                CarShape shape = Row(new Cells(head, cells));
                // Add throws on a name that is already there, so a duplicate car is reported as a
                // bad row and does not replace the first.
                shapes.Add(shape.Name, shape);
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                throw new InvalidDataException($"{Table}: the row of '{cells[0]}' cannot be read: {e.Message}", e);
            }
        }
        return shapes;
    }

    private static Dictionary<string, CarShape> Load() => all ??= Read(Assets.Text(Table));

    private static CarShape Row(Cells row)
    {
        float[] size = row.Numbers("size");
        float[] wheels = row.Numbers("wheels");
        float[] cabin = row.Numbers("cabin");
        float[] inset = row.Numbers("inset lean");
        float[] swell = row.Numbers("haunch flare");
        string[] rims = row.Words("rims");
        string[] tail = row.Words("tail lights");
        return new CarShape
        {
            Name = row["name"],
            Size = new Vector3(size[1], size[2], size[0]),
            Floor = row.Numbers("floor")[0],
            Wheels = new CarWheels(wheels[0], wheels[1], wheels[2], wheels.Length > 3 ? wheels[3] : 0f, (int)Number(rims[0]), Color.Parse(rims[1]))
            {
                Track = wheels.Length > 4 ? wheels[4] : 0f,
                FrontRadius = wheels.Length > 5 ? wheels[5] : wheels[0],
            },
            Belt = Array.ConvertAll(row.Words("belt"), Pair),
            Cabin = cabin,
            Inset = inset.Length > 0 ? inset[0] : 0f,
            Lean = inset.Length > 1 ? inset[1] : 0f,
            Haunch = swell[0],
            Flare = swell[1],
            TailLights = tail.Length > 0 ? tail[0] : "",
            TailLightHeight = tail.Length > 1 ? Number(tail[1]) : 0f,
            HeadLights = row["head lights"],
            Gloss = row.Numbers("gloss")[0],
            Paints = Array.ConvertAll(row.Words("paints"), Paint),
            Extras = Array.ConvertAll(row.Words("extras"), Extra),
        };
    }

    /// <summary>
    /// The invariant culture keeps the point as decimal sign on machines whose language uses a
    /// comma.
    /// </summary>
    private static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    private static Vector2 Pair(string text)
    {
        string[] parts = text.Split(':');
        return new Vector2(Number(parts[0]), Number(parts[1]));
    }

    private static CarPaint Paint(string text)
    {
        string[] parts = text.Split('/');
        // With a single colour the first and last parts are the same, so it serves for both.
        return new CarPaint(Color.Parse(parts[0]), Color.Parse(parts[^1]));
    }

    private static CarExtra Extra(string text)
    {
        string[] parts = text.Split(':');
        // "name:1,2" gives the name with two numbers, and "name" alone an empty list. A colon with
        // nothing after it fails, because an empty text is no number.
        return new CarExtra(parts[0], parts.Length > 1 ? Array.ConvertAll(parts[1].Split(','), Number) : []);
    }

    private readonly struct Cells(string[] head, string[] cells)
    {
        public string this[string column]
        {
            get
            {
                int index = Array.IndexOf(head, column);
                // A row may be shorter than the head, since trimming takes off trailing tabs, and
                // its missing cells read as empty. An unknown column gives -1, which throws here
                // instead of passing as empty.
                return index < cells.Length ? cells[index] : "";
            }
        }

        /// <summary>
        /// Both an empty cell and a lone dash mean no values. Repeated spaces between words do not
        /// create empty ones.
        /// </summary>
        public string[] Words(string column) => this[column] is "" or "-" ? [] : this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);

        public float[] Numbers(string column) => Array.ConvertAll(Words(column), Number);
    }
}
