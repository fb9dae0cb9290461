/*
 * Turns a shape's list of named extras into parts on the car. The table maps each name to a small
 * function that unpacks the entry's numbers and calls the matching method on the car it is handed;
 * AddExtras looks the entries up and runs what it finds. A new extra needs a method and a name in
 * the table. Names can steer other code as well: "diffuser" also makes AddEnds leave out the rear
 * bumper.
 */
using System;
using System.Collections.Generic;

/// <content>Extras that only some cars have.</content>
public sealed partial class CarSculptor
{
    /// <summary>
    /// One table serves all cars, because its static lambdas capture nothing and get the car as an
    /// argument. The second argument of Number is the value for a number that the entry lacks:
    /// "stripes" without numbers calls AddStripes(0.3, 0.22), and with 0.4 alone AddStripes(0.4,
    /// 0.22). Casts to int drop fractions, and "wing" turns its second number into a yes or no.
    /// Upper and lower case must match, and a name entered twice keeps the later function without
    /// an error.
    /// </summary>
    private static readonly Dictionary<string, Action<CarSculptor, NamedNumbers>> extras = new()
    {
        // On the roof and in the bed.
        ["rack"] = static (car, _) => car.AddRack(),
        ["suitcases"] = static (car, e) => car.AddSuitcases((int)e.Number(0, 1f), e.Number(1, 1f)),
        ["luggage"] = static (car, _) => car.AddLuggage(),
        ["surfboards"] = static (car, e) => car.AddSurfboards(e.Number(0, 0f)),
        ["roof-box"] = static (car, _) => car.AddRoofBox(),
        ["ladder"] = static (car, _) => car.AddLadder(),
        ["crates"] = static (car, _) => car.AddCrates(),
        ["spare"] = static (car, _) => car.AddSpareWheel(),
        ["rollbar"] = static (car, _) => car.AddRollBar(),
        ["trunk"] = static (car, _) => car.AddTrunk(),

        // Painted on.
        ["rust"] = static (car, _) => car.AddRust(),
        ["wood"] = static (car, _) => car.AddWood(),
        ["stripes"] = static (car, e) => car.AddStripes(e.Number(0, 0.3f), e.Number(1, 0.22f)),
        ["stripe"] = static (car, e) => car.AddStripe(0f, e.Number(0, 0.2f)),
        ["sills"] = static (car, _) => car.AddSills(),
        ["side-strip"] = static (car, _) => car.AddSideStrip(),
        ["number"] = static (car, e) => car.AddNumber((int)e.Number(0, 1f)),
        ["shards"] = static (car, _) => car.AddShards(),
        ["checks"] = static (car, _) => car.AddChecks(),
        ["flames"] = static (car, _) => car.AddPaintedFlames(),
        ["trim"] = static (car, _) => car.AddTrim(),

        // Parts that make a car faster, or look faster.
        ["wing"] = static (car, e) => car.AddWing(e.Number(0, 1.3f), e.Number(1, 0f) > 0f),
        ["spoiler"] = static (car, _) => car.AddSpoiler(),
        ["lip"] = static (car, _) => car.AddLip(),
        ["scoop"] = static (car, _) => car.AddScoop(),
        ["scoops"] = static (car, _) => car.AddRoofScoop(),
        ["splitter"] = static (car, _) => car.AddSplitter(),
        ["tail-panel"] = static (car, _) => car.AddTailPanel(),
        ["diffuser"] = static (car, _) => car.AddDiffuser(),
        ["fin"] = static (car, _) => car.AddFin(),
        ["winglets"] = static (car, _) => car.AddWinglets(),
        ["louvres"] = static (car, _) => car.AddLouvres(),
        ["intakes"] = static (car, _) => car.AddIntakes(),
        ["neon"] = static (car, _) => car.AddNeon(),
        ["front-lamps"] = static (car, _) => car.AddFrontLamps(),
        ["flaps"] = static (car, _) => car.AddMudFlaps(),
        ["arch-lips"] = static (car, _) => car.AddArchLips(),

        // Parts that give a car its character.
        ["aerial"] = static (car, _) => car.AddAerial(),
        ["key"] = static (car, e) => car.AddKey(e.Number(0, 1f)),
        ["emblem"] = static (car, _) => car.AddEmblem(),
        ["seats"] = static (car, _) => car.AddSeats(),
        ["hotrod"] = static (car, _) => car.AddHotRod(),
        ["buggy"] = static (car, _) => car.AddBuggy(),
        ["bus"] = static (car, _) => car.AddBus(),
        ["taxi"] = static (car, e) => car.AddTaxiSign(e.Number(0, 1f)),
        ["vault"] = static (car, _) => car.AddVault(),
        ["engine"] = static (car, _) => car.AddEngine(),
        ["spikes"] = static (car, e) => car.AddSpikes(e.Number(0, 1f)),
        ["flags"] = static (car, _) => car.AddFlags(),
        ["cone"] = static (car, _) => car.AddIceCream(),
        ["plough"] = static (car, _) => car.AddPlough(),
        ["rocket"] = static (car, _) => car.AddRocket(),
        ["mascot"] = static (car, _) => car.AddMascot(),
    };

    /// <summary>
    /// Parts are added in the order of the shape's list, and a name listed twice is added twice.
    /// "crates", "spare" and "rollbar" read the bed's opening, so a shape that lists them must have
    /// one.
    /// </summary>
    private void AddExtras()
    {
        foreach (NamedNumbers extra in shape.Extras)
        {
            // Some extras aren't in the list, such as "four-doors", which AddDetails handles.
            if (extras.TryGetValue(extra.Name, out Action<CarSculptor, NamedNumbers>? add))
                add(this, extra);
        }
    }
}
