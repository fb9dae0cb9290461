/*
 * Turns the rows of the car table into CarShape records, kept in one dictionary by car name. The
 * first use of All, Get or Of makes Load read the table, with Read turning a row into a shape, and
 * later uses share that result. Optional numbers get a default in Read; a row that lacks a
 * required one fails there.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;

/// <summary>The table of all cars, read once. A new car is a new row.</summary>
public static class CarShapes
{
    private const string Table = "world/cars.tsv";

    /// <summary>
    /// Null until a read succeeds; if reading throws, it stays null and the next call tries again.
    /// </summary>
    private static Dictionary<string, CarShape>? all;

    public static IReadOnlyCollection<CarShape> All => Load().Values;

    public static CarShape Get(string name) =>
        Load().TryGetValue(name, out CarShape? shape) ? shape : throw new ArgumentException($"{Table} has no car '{name}'.");

    /// <summary>All cars of a role, in the order of the table.</summary>
    public static CarShape[] Of(string role) => [.. All.Where(shape => shape.Role == role)];

    private static Dictionary<string, CarShape> Load() => all ??= WorldTable.Read(Table, Read);

    private static CarShape Read(WorldTable.Row row)
    {
        // The table gives length, width, height, but the vector is width, height, length: 4.5,
        // 1.9, 1.2 becomes (1.9, 1.2, 4.5).
        float[] size = row.Numbers("size");
        // Radius, width and base are required; shift, track and front radius may be left off from
        // the end, so a front radius needs both others before it.
        float[] wheels = row.Numbers("wheels");
        float[] inset = row.Numbers("inset lean");
        float[] swell = row.Numbers("haunch flare");
        string[] rims = row.Words("rims");
        string[] tail = row.Words("tail lights");
        float[] sun = row.Numbers("sun");
        return new CarShape
        {
            Name = row["name"],
            Role = row["role"],
            Size = new Vector3(size[1], size[2], size[0]),
            Floor = row.Single("floor"),
            Wheels = new CarWheels(wheels[0], wheels[1], wheels[2], wheels.Length > 3 ? wheels[3] : 0f, (int)WorldTable.Number(rims[0]), Color.Parse(rims[1]))
            {
                Track = wheels.Length > 4 ? wheels[4] : 0f,
                FrontRadius = wheels.Length > 5 ? wheels[5] : wheels[0],
            },
            Belt = row.Points("belt"),
            Cabin = row.Numbers("cabin"),
            Inset = inset.Length > 0 ? inset[0] : 0f,
            Lean = inset.Length > 1 ? inset[1] : 0f,
            Haunch = swell[0],
            Flare = swell[1],
            TailLights = tail.Length > 0 ? tail[0] : "",
            TailLightHeight = tail.Length > 1 ? WorldTable.Number(tail[1]) : 0f,
            HeadLights = row["head lights"],
            Gloss = row.Single("gloss"),
            Paints = Array.ConvertAll(row.Words("paints"), static text =>
            {
                // With no slash, the first and last part are the same, so one colour serves as
                // both.
                string[] parts = text.Split('/');
                return new CarPaint(Color.Parse(parts[0]), Color.Parse(parts[^1]));
            }),
            Extras = row.Named("extras"),
            Engine = row["engine"],
            Sun = sun.Length > 1 ? new Vector2(sun[0], sun[1]) : default,
        };
    }
}
