/*
 * Creates the prizes on the road and animates them. Create hangs the mesh from PropShapes on a
 * child called Body, and OnStep moves only that child, so the ring beside it stays flat on the
 * road. A Prop must come from Create, because OnStep needs the body that it sets. CreateTrophy
 * adds no Prop, so its float and cup stay still until other code moves them.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>A prize on the road: it bobs and turns, and a ring of light below it says "take me".</summary>
public sealed class Prop : Component
{
    private const float Bob = 0.12f;
    private const float DegreesPerSecond = 60f;

    private static readonly Material gold = new("trophy gold") { IsGold = true };

    /// <summary>Whether it turns and bobs.</summary>
    public bool moves = true;

    private Transform body = null!;
    private Sprite? ring;
    private float age;

    /// <summary>Builds a prize below an object; see <see cref="PropShapes.Names"/>.</summary>
    public static Prop Create(string name, Transform? parent = null, bool withRing = true)
    {
        Prop prop = new SceneObject(name, parent).Add<Prop>();
        prop.body = new SceneObject("Body", prop.Transform).Transform;
        MeshRenderer look = prop.body.Object.Add<MeshRenderer>();
        // The name is also the key of the shape; an unknown one throws here.
        look.Mesh = PropShapes.Get(name);
        if (!withRing)
            return prop;
        prop.ring = new SceneObject("Ring", prop.Transform).Add<Sprite>();
        prop.ring.Shape = SpriteShape.Ring;
        prop.ring.Facing = SpriteFacing.Ground;
        prop.ring.Color = Color.Hex(0xfff07a, 0.8f);
        prop.ring.Transform.LocalPosition = new Vector3(0f, 0.06f, 0f);
        return prop;
    }

    /// <summary>Builds the trophy on its float.</summary>
    public static SceneObject CreateTrophy(Transform? parent = null)
    {
        var trophy = new SceneObject("TrophyModel", parent);
        MeshRenderer stage = new SceneObject("Float", trophy.Transform).Add<MeshRenderer>();
        stage.Mesh = PropShapes.Get("float");
        MeshRenderer cup = new SceneObject("Cup", trophy.Transform).Add<MeshRenderer>();
        cup.Mesh = PropShapes.Get("cup");
        cup.Material = gold;
        // The deck's highest point is 1.15, so the cup stands one centimetre above it.
        cup.Transform.LocalPosition = new Vector3(0f, PropShapes.FloatHeight, 0f);
        return trophy;
    }

    protected override void OnStep()
    {
        age += Clock.DeltaTime;
        float pulse = 0.5f + (0.5f * MathF.Sin(age * 5f));
        // The ring swells between 2.2 and 2.5 even when the prize itself stands still.
        if (ring != null)
            ring.Size = new Vector2(2.2f + (0.3f * pulse));
        if (!moves)
            return;
        // The height swings between 0.06 and 0.3, so the prize never dips into the road.
        body.LocalPosition = new Vector3(0f, 0.18f + (Bob * MathF.Sin(age * 3f)), 0f);
        body.LocalEulerAngles = new Vector3(0f, age * DegreesPerSecond % 360f, 0f);
    }
}
