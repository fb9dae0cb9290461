/*
 * Sets up two particle emitters, one for falling streaks and one for splashes just above the
 * ground. Both public methods get their emitter from Follow, which puts it on an object that
 * FollowPlayer moves, and then set its numbers.
 */
using System.Numerics;
using Engine;

/// <summary>Rain around the camera, and splashes on the road. Both move with the player.</summary>
public static class RainEffect
{
    private static readonly Color water = Color.Hex(0xbcd2ee);

    public static Particles Create(Transform parent)
    {
        // FollowPlayer adds 9 to the camera's Z, so the centre of the rain is 21 units ahead of
        // the camera.
        Particles rain = Follow("Rain", parent, new Vector3(0f, 13f, 12f));
        rain.Area = new Vector3(30f, 2f, 46f);
        rain.Direction = new Vector3(0.12f, -1f, -0.35f);
        rain.Spread = 0f;
        rain.Speed = new Span(26f, 34f);
        rain.Rate = 1900f;
        // 1900 drops a second that live 0.52 seconds make 988 at once, just below this limit.
        // Raise it together with Rate or Life.
        rain.Capacity = 1000;
        rain.Life = 0.52f;
        rain.Size = new Span(0.022f, 0.034f);
        rain.Stretch = 36f;
        rain.IsSoft = false;
        rain.ColorOverLife = [water.Fade(0.22f), water.Fade(0.36f)];
        return rain;
    }

    public static Particles CreateSplashes(Transform parent)
    {
        Particles splashes = Follow("Splashes", parent, new Vector3(0f, 0.05f, 14f));
        splashes.Area = new Vector3(15f, 0f, 44f);
        splashes.Direction = Vector3.UnitY;
        splashes.Spread = 30f;
        splashes.Speed = new Span(1.2f, 2.2f);
        splashes.Gravity = new Vector3(0f, -12f, 0f);
        splashes.Rate = 620f;
        // Here 620 times 0.24 gives about 149 splashes at once.
        splashes.Capacity = 170;
        splashes.Life = 0.24f;
        splashes.Size = new Span(0.05f, 0.09f);
        splashes.Stretch = 2.4f;
        splashes.ColorOverLife = [water.Fade(0.6f), water.Fade(0f)];
        return splashes;
    }

    private static Particles Follow(string name, Transform parent, Vector3 place)
    {
        SceneObject holder = new(name, parent);
        FollowPlayer follow = holder.Add<FollowPlayer>();
        follow.offset = place;
        Particles particles = holder.Add<Particles>();
        particles.IsLocal = true;
        particles.Bends = false;
        return particles;
    }
}
