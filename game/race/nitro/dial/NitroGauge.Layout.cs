/*
 * Builds the object tree of the nitro gauge and wires its controllers to the marks and graphics
 * they drive. Create adds the component, then builds dial, marks and motion in that order:
 * BuildMotion needs the ring from BuildDial, and Recolor needs the plate, all number labels and
 * the factor. Later siblings lie over earlier ones, so moving a line can change what covers what.
 * Marks are objects without size at the hub, turned to an angle, whose children sit at a radius
 * and so travel along the dial.
 */
using System.Globalization;
using System.Numerics;
using Engine;

/// <summary>The parts of the gauge, from the fire behind it to the factor on its hub.</summary>
public sealed partial class NitroGauge
{
    private static readonly Surface spot = new() { Fill = [Color.White.Fade(0.8f)], Corner = Surface.Round };

    public static NitroGauge Create(Transform parent, string name = "Nitro gauge")
    {
        NitroGauge gauge = SceneObject.Ui(name, parent).Add<NitroGauge>();
        gauge.Rect.Size = Look.Px(290f, 150f);
        gauge.BuildDial();
        gauge.BuildMarks();
        gauge.BuildMotion();
        gauge.Recolor();
        return gauge;
    }

    private void BuildDial()
    {
        fire = Layer<NitroFire>("Fire");
        nitroParticle = Layer<NitroSparks>("Sparks");
        // The sparks read the height of the fire in each draw, to fade with it and to stay away
        // when it is out.
        nitroParticle.Fire = fire;
        plate = Layer<NitroPlate>("Plate");
        nitroBar = Layer<NitroBar>("Reserve");
        nitroValueCenter = Turned("Reserve end", 180f);
        Image end = SceneObject.Ui("Ember", nitroValueCenter).Add<Image>();
        end.Picture = spot;
        // 105 is also the radius of the ring in NitroBar, so the ember stays on the ring as its
        // parent turns. With Critical at 0.25 the parent stands at 135 degrees, just where the lit
        // part ends.
        end.Rect.Place(new(0.5f), new(0.5f), Look.Px(105f, 0f), Look.Px(7f, 7f));
        // Critical switches this object only when IsHot changes, and IsHot starts as false, so the
        // object has to start inactive.
        nitroValueCenter.Object.Active = false;
    }

    private void BuildMarks()
    {
        nitroDevider = Object.Add<NitroDevidersSeter>();
        gearAnimationController = Object.Add<GearAnimationController>();
        nitroDevider.startPoint = Turned("Empty", Dial.Empty);
        nitroDevider.endPoint = Turned("Full", Dial.Full);
        // Item 0 keeps the angle of an empty gauge, because SetDeviers begins at item 1.
        nitroDevider.gearDividers = new DividerAnimData[CarGear.Count - 1];
        for (int i = 0; i < CarGear.Count - 1; i++)
            nitroDevider.gearDividers[i] = Divider(i);
        nitroDevider.gearNumbers = new GearNumberAnimData[CarGear.Count];
        // The critical gear is left out so that the last item is the gear before it, as
        // GetNitroNumber expects. Item 0 is filled below, once the factor exists.
        for (int gear = 1; gear < CarGear.Count; gear++)
            nitroDevider.gearNumbers[gear] = Number(gear);
        // The critical gear's number stays where it is created, so it only has to be turned upright.
        NitroDevidersSeter.SetZeroRotationInChildren(Number(CarGear.Count).tr);

        arrowController = Turned("Needle", Dial.Empty).Object.Add<ArrowController>();
        // NitroNeedle draws the needle at the angle of this transform, which has no picture of its
        // own.
        arrowController.arrowRoot = arrowController.Transform;
        arrowController.startRotation = nitroDevider.startPoint;
        arrowController.endRotation = nitroDevider.endPoint;
        arrowController.nitroRotation = Turned("Critical", Dial.CriticalNeedle);
        needle = Layer<NitroNeedle>("Hub");
        needle.Arrow = arrowController;

        Label factor = Texts.Add(Transform, "x1", Look.Px(21f), align: Align.Center, name: "Factor");
        factor.AutoSize = false;
        factor.Rect.Place(new(0.5f, 0f), new(0.5f, 0f), Look.Px(0f, 1f), Look.Px(72f, 28f));
        multiplierText = factor.Object.Add<MythicNitroMultiplierText>();
        multiplierText.text = factor;
        // The factor has no light, so Show and Hide do nothing for this mark.
        nitroDevider.gearNumbers[0] = new GearNumberAnimData(factor.Transform, Swelling(factor, 0.9f));
    }

    private void BuildMotion()
    {
        nitroAnimation = Object.Add<Animator>();
        nitroAnimation.Unscaled = true;
        // The curve lists pairs of time and scale: 1.09 at 0.08 seconds, 0.98 at 0.22. It must end
        // at 1, or the gauge would keep a wrong size.
        jolt = nitroAnimation.Add(new Clip(Jolt, 0.4f).Track(
            new Curve(0f, 1f, 0.08f, 1.09f, 0.22f, 0.98f, 0.4f, 1f), scale => Transform.LocalScale = new Vector3(scale, scale, 1f)));
        flareAnimation = nitroBar.Object.Add<Animator>();
        flareAnimation.Unscaled = true;
        // The gleam ends at 1, where NitroBar draws none, so nothing has to be reset afterwards.
        flareAnimation.Add(new Clip(Gleam, 0.5f).Track(Curve.Linear(0f, 1f, 0.5f), shine => nitroBar.Shine = shine));
    }

    private T Layer<T>(string name)
        where T : Graphic, new() => SceneObject.Ui(name, Transform).Add<T>().Filling();

    /// <summary>An object in the middle of the dial, turned to this angle.</summary>
    private Transform Turned(string name, float degrees)
    {
        RectTransform turned = SceneObject.Ui(name, Transform).Rect;
        // The pivot is the middle of the lower edge, the same point that Dial.Enter uses as
        // origin. A child at x = radius therefore lands on the drawn arcs.
        turned.Place(new(0.5f, 0f), new(0.5f), default, default);
        turned.LocalEulerAngles = new Vector3(0f, 0f, degrees);
        return turned;
    }

    /// <summary>The light at a gear's border. It is a plain rectangle, because a fading picture would take longer to draw.</summary>
    private DividerAnimData Divider(int number)
    {
        Transform turned = Turned("Divider " + number, Dial.Empty);
        Image light = SceneObject.Ui("Light", turned).Add<Image>();
        light.Rect.Place(new(0.5f), new(0.5f), new Vector2(Dial.Gears, 0f), Look.Px(23f, 2.8f));
        var glow = turned.Object.Add<Animator>();
        glow.Unscaled = true;
        // The curve ends at the 0.75 it starts with, so the loop has no visible jump.
        glow.Add(new Clip(DialAnimData.InUse, 1.2f, loops: true).Track(
            new Curve(0f, 0.75f, 0.6f, 1f, 1.2f, 0.75f), a => light.Color = Palette.Amber.Fade(a)));
        return new DividerAnimData(turned, glow, Hidden(light));
    }

    private GearNumberAnimData Number(int gear)
    {
        // This is 18.5 degrees, the middle of the critical band from 30 to 7. SetDeviers later
        // moves the numbers of the other gears.
        Transform turned = Turned("Gear " + gear, (Dial.Full + Dial.End) / 2f);
        Image light = SceneObject.Ui("Light", turned).Add<Image>();
        light.Picture = spot;
        Label label = Texts.Add(turned, gear.ToString(CultureInfo.InvariantCulture), Look.Body, align: Align.Center).Heavy();
        label.AutoSize = false;
        light.Rect.Place(new(0.5f), new(0.5f), new Vector2(Dial.Gears, 0f), Look.Px(17f, 17f));
        label.Rect.Place(new(0.5f), new(0.5f), new Vector2(Dial.Gears, 0f), Look.Px(24f, 20f));
        // Recolor goes through the whole array, so each gear from 1 to CarGear.Count must be built
        // before it runs.
        numbers[gear - 1] = label;
        return new GearNumberAnimData(turned, Swelling(label, 1.4f), Hidden(light));
    }

    /// <summary>
    /// Animates the scale of a label from the given value to 1: a number shrinks from 1.4, the
    /// factor grows from 0.9.
    /// </summary>
    private static Animator Swelling(Label label, float from)
    {
        var animation = label.Object.Add<Animator>();
        animation.Unscaled = true;
        animation.Add(new Clip(DialAnimData.InUse, 0.3f).Track(Curve.EaseInOut(from, 1f, 0.3f), scale => Motion.Scale(label, scale)));
        return animation;
    }

    private static HideAnim Hidden(Component light)
    {
        var switched = light.Object.Add<HideAnim>();
        // Lights start hidden, and GearAnimationController shows them when their gear comes into
        // use.
        switched.Hide();
        return switched;
    }
}
