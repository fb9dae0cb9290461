/*
 * Sets up one particle emitter ahead of its parent, with streaks that fly back towards negative z,
 * and returns it switched off, so the caller has to activate its object to show them.
 */
using System.Numerics;
using Engine;

/// <summary>Long streaks of light that rush past beside the road while critical nitro burns.</summary>
public static class SpeedLines
{
    public static Particles Create(Transform? parent)
    {
        Particles lines = new SceneObject("SpeedLines", parent).Add<Particles>();
        lines.Transform.LocalPosition = new Vector3(0f, 3.4f, 60f);
        lines.Area = new Vector3(30f, 6.4f, 40f);
        lines.Direction = -Vector3.UnitZ;
        lines.Spread = 0f;
        lines.Speed = new Span(90f, 150f);
        lines.Rate = 80f;
        // At 80 a second, each living 0.75 seconds, 60 streaks exist at once, which is just the
        // capacity. Raise these three together.
        lines.Capacity = 60;
        lines.Life = 0.75f;
        lines.Size = new Span(0.04f, 0.08f);
        lines.Stretch = 130f;
        lines.IsSoft = false;
        lines.IsLocal = true;
        lines.Colors = [Color.White];
        lines.ColorOverLife = [Color.White.Fade(0f), Color.White.Fade(0.36f), Color.White.Fade(0.36f), Color.White.Fade(0f)];
        lines.Object.Active = false;
        return lines;
    }
}
