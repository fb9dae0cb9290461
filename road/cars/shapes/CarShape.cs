using System.Numerics;
using Engine;

/// <summary>One row of the table of cars. Lengths are metres; t runs from -1 (tail) to 1 (nose).</summary>
public sealed record CarShape
{
    public required string Name { get; init; }

    /// <summary>player, traffic, truck or boss. The player's cars must be in the order of their ids.</summary>
    public required string Role { get; init; }

    public required Vector3 Size { get; init; }

    /// <summary>Height of the floor above the road.</summary>
    public required float Floor { get; init; }

    public required CarWheels Wheels { get; init; }

    /// <summary>The edge between body and windows: t and height.</summary>
    public required Vector2[] Belt { get; init; }

    /// <summary>Foot of the rear window, rear end of the roof, top and foot of the windscreen, as t; empty for an open car.</summary>
    public required float[] Cabin { get; init; }

    /// <summary>How much narrower the cabin is than the body, on each side.</summary>
    public required float Inset { get; init; }

    /// <summary>How far the cabin's sides lean inwards per metre of height.</summary>
    public required float Lean { get; init; }

    /// <summary>How much higher the body is at the wheels than elsewhere.</summary>
    public required float Haunch { get; init; }

    /// <summary>How much wider the body is at the wheels, on each side.</summary>
    public required float Flare { get; init; }

    public required string TailLights { get; init; }

    public required float TailLightHeight { get; init; }

    public required string HeadLights { get; init; }

    /// <summary>0 rusty to 1 freshly polished.</summary>
    public required float Gloss { get; init; }

    public required CarPaint[] Paints { get; init; }

    public required NamedNumbers[] Extras { get; init; }

    /// <summary>The sound of the player's car, by the name of its recordings.</summary>
    public required string Engine { get; init; }

    /// <summary>How many degrees the sun turns to suit the player's car: x in the race, y in the menu.</summary>
    public required Vector2 Sun { get; init; }

    public float HalfLength => Size.Z * 0.5f;

    public float FrontAxle => Wheels.Shift + (Wheels.Base * 0.5f);

    public float RearAxle => Wheels.Shift - (Wheels.Base * 0.5f);

    public bool Has(string extra) => Find(extra) != null;

    public NamedNumbers? Find(string extra)
    {
        foreach (NamedNumbers one in Extras)
        {
            if (one.Name == extra)
                return one;
        }
        return null;
    }
}

/// <summary>The wheels of a car: the front ones may be smaller, and all may stand outside the body.</summary>
public readonly record struct CarWheels(float Radius, float Width, float Base, float Shift, int Spokes, Color Rim)
{
    public float FrontRadius { get; init; } = Radius;

    /// <summary>From the middle of the car to the middle of a wheel; 0 puts the wheels under the body's sides.</summary>
    public float Track { get; init; }
}

/// <summary>A paint job: the colour of the body, and a second colour.</summary>
public readonly record struct CarPaint(Color Body, Color Second);
