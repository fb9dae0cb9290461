/*
 * Builds two particle emitters, one 13 units to each side of the parent's middle, that shoot long
 * thin streaks backwards along z. The caller must activate the returned object, because the pair
 * starts switched off.
 */
using System.Numerics;
using Engine;

/// <summary>Long streaks of light that rush past beside the road while critical nitro burns.</summary>
public static class SpeedLines
{
    public static SceneObject Create(Transform? parent)
    {
        SceneObject both = new("SpeedLines", parent);
        Create(both.Transform, -13f);
        Create(both.Transform, 13f);
        both.Active = false;
        return both;
    }

    private static void Create(Transform parent, float side)
    {
        Particles lines = new SceneObject("Lines", parent).Add<Particles>();
        lines.Transform.LocalPosition = new Vector3(side, 3.6f, 60f);
        lines.Area = new Vector3(9f, 6.6f, 40f);
        lines.Direction = -Vector3.UnitZ;
        lines.Spread = 0f;
        lines.Speed = new Span(90f, 150f);
        lines.Rate = 38f;
        // With 38 streaks a second that live 0.75 seconds, about 28.5 exist at once, which just
        // fits.
        lines.Capacity = 30;
        lines.Life = 0.75f;
        lines.Size = new Span(0.04f, 0.08f);
        lines.Stretch = 130f;
        lines.IsSoft = false;
        lines.IsLocal = true;
        lines.Colors = [Color.White];
        // Both ends are transparent, so a streak fades in and out instead of popping.
        lines.ColorOverLife = [Color.White.Fade(0f), Color.White.Fade(0.36f), Color.White.Fade(0.36f), Color.White.Fade(0f)];
    }
}
