using System.Numerics;
using Engine;

/// <content>The fire behind the car and the light around it.</content>
public sealed partial class Car
{
    private NitroPipeScript[] pipes = [];

    /// <summary>Makes the nitro's effects from the templates of the car holder, and attaches them to the model.</summary>
    public void InstantiateNitroElements()
    {
        CarHolder holder = CarHolder.instance;
        AddAnchors();
        pipes = new NitroPipeScript[nitroPipe.Length];
        for (int i = 0; i < nitroPipe.Length; i++)
            pipes[i] = holder.nitroPipe.Create(nitroPipe[i].Transform);
        holder.nitroGroundFlare.Create(nitroGroundFlare!.Transform);
        holder.nitroVerticalFlare.Create(nitroVerticalFlare!.Transform);
        holder.nitroFXAroundCar.Create(nitroFXAroundCar!.Transform);
    }

    /// <summary>Lights the nitro's fire in a colour, or puts it out.</summary>
    public void SetNitroActive(bool value, Color color)
    {
        foreach (SceneObject anchor in nitroPipe)
            anchor.Active = value;
        SetNitroColor(color);
        nitroGroundFlare?.Active = value;
        nitroVerticalFlare?.Active = value;
        nitroFXAroundCar?.Active = value;
    }

    public void SetNitroColor(Color color)
    {
        foreach (NitroPipeScript pipe in pipes)
            pipe.SetNitroColor(color);
        Shine(nitroGroundFlare, color, 0.42f);
        Shine(nitroVerticalFlare, color, 0.3f);
        Shine(nitroFXAroundCar, color, 0.26f);
    }

    private static void Shine(SceneObject? anchor, Color color, float strength)
    {
        if (anchor?.GetInChildren<Sprite>(includeInactive: true) is { } light)
            light.Color = color.Fade(strength);
    }

    /// <summary>Makes the points to which the effects are attached.</summary>
    private void AddAnchors()
    {
        Vector3[] exhausts = Model?.Near.Exhausts ?? [new Vector3(0f, 0.3f, -2f)];
        nitroPipe = new SceneObject[exhausts.Length];
        for (int i = 0; i < exhausts.Length; i++)
            nitroPipe[i] = Anchor("Pipe", exhausts[i]);
        float tail = exhausts[0].Z;
        nitroGroundFlare = Anchor("GroundFlare", new Vector3(0f, 0.06f, tail - 1.1f));
        nitroVerticalFlare = Anchor("VerticalFlare", new Vector3(0f, exhausts[0].Y + 0.1f, tail - 0.3f));
        nitroFXAroundCar = Anchor("Aura", new Vector3(0f, 0.08f, 0f));
    }

    private SceneObject Anchor(string name, Vector3 at)
    {
        var anchor = new SceneObject(name, Transform);
        anchor.Transform.LocalPosition = at;
        return anchor;
    }
}
