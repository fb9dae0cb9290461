/*
 * Assembles the trophy's scene objects and hands them to Trophy, TrophyAnims and OvertakeSystem,
 * which move and animate them later. Build runs for each race: it makes new swipe arrows, but
 * creates the trophy only if none exists and otherwise just puts it away. Create calls the helpers
 * below for the models, the glow and the particles.
 */
using System;
using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Builds the trophy, and the arrows that teach the swipe.</summary>
internal static class RoadsideTrophy
{
    /// <summary>Metres from the middle of the vehicle to the middle of a car that passes it.</summary>
    private const float Beside = 3.6f;

    private static readonly Material gold = new("trophy gold") { IsGold = true, FineReach = 60f };

    public static IEnumerator Build(IngameParts parts)
    {
        // The Show and Hide methods of GUIController do nothing until this is set.
        parts.Gui.swipeArrowController = SwipeArrowController.Build(parts.OverRace, GameMixer.Instance.Interface);
        // The trophy outlives the scene, so a race that is loaded again finds it there.
        if (Trophy.instance is { } trophy)
            trophy.PutAway();
        else
            Create();
        // There is nothing to wait for, so the whole build is done in the first step of the
        // iterator.
        yield break;
    }

    private static void Create()
    {
        Trophy trophy = SceneObject.With<Trophy>();
        // Trophy moves its own object along the road, and shifts only the avatar sideways into the
        // lane. The avatar is also what gets switched off between appearances, so the trophy's own
        // routine can go on timing the next one.
        trophy.avatar = new SceneObject("Avatar", trophy.Transform).Transform;
        trophy.overtake = trophy.Object.Add<OvertakeSystem>();
        trophy.overtake.overtakeSpace = Beside;
        trophy.overtake.SetPoints(new SceneObject("LeftPoint", trophy.avatar).Transform, new SceneObject("RightPoint", trophy.avatar).Transform);

        TrophyAnims fx = trophy.trophyFX = trophy.Object.Add<TrophyAnims>();
        var end = new Vector3(0f, 0f, trophy.length);
        // Gets no mesh here. Trophy.PokeEndPoint measures from this point, 4 metres before the
        // wagon, to tell whether a car has overtaken the trophy.
        fx.box = Part("Box", trophy.avatar, end - new Vector3(0f, 0f, 4f), null).Transform;
        fx.wagon = Part("Wagon", trophy.avatar, end, TrophyModels.Wagon).Transform;
        MeshRenderer cup = Part("Cup", trophy.avatar, end + new Vector3(0f, 1.22f, 0f), TrophyModels.Cup);
        cup.Material = gold;
        fx.cup = cup.Transform;
        AddRays(fx.cup);
        SceneObject highArrows = new("HighArrows", trophy.avatar);
        MeshRenderer arrow = Part("Arrow", highArrows.Transform, Vector3.Zero, TrophyModels.Arrow);
        // The row fills the length up to the box: 34 - 4 = 30 metres. The cast rounds down, so a
        // shift of 4, for example, would give 7 arrows.
        fx.fxElements = new MeshRenderer[(int)((trophy.length - 4f) / fx.arrowShift)];
        for (int i = 0; i < fx.fxElements.Length; i++)
        {
            // The first arrow's mesh is built once and shared by the rest, which is why they are
            // created without a shape.
            fx.fxElements[i] = i == 0 ? arrow : Part("Arrow", highArrows.Transform, Vector3.Zero, null);
            fx.fxElements[i].Mesh = arrow.Mesh;
            fx.fxElements[i].CastsShadow = false;
        }
        fx.trophyParticles = [Paper(fx.cup), Sparkle(fx.cup)];
        fx.particleBoom = Boom();
        fx.sound = Sounds.Add(trophy.Object, "trophy", GameMixer.Instance.Interface);
    }

    private static MeshRenderer Part(string name, Transform parent, Vector3 place, Func<Mesh>? shape)
    {
        MeshRenderer part = new SceneObject(name, parent).Add<MeshRenderer>();
        part.Transform.LocalPosition = place;
        // Without drawing, the part still exists with its place, so code that reads its Transform
        // works, but no mesh is built.
        if (shape != null && Renderer.IsDrawing)
            part.Mesh = shape();
        return part;
    }

    /// <summary>Adds a glow around the cup.</summary>
    private static void AddRays(Transform cup)
    {
        Sprite halo = new SceneObject("Halo", cup).Add<Sprite>();
        halo.Transform.LocalPosition = new Vector3(0f, 2f, 0f);
        halo.Size = new Vector2(9f);
        halo.Color = Color.Hex(0xffe08a, 0.5f);
    }

    private static Particles Paper(Transform cup)
    {
        Particles paper = Emitter("Confetti", cup);
        paper.Rate = 26f;
        // At 26 pieces a second that live 2 seconds at most, about 52 are in the air, which stays
        // below this limit.
        paper.Capacity = 60;
        paper.Life = new Span(1.2f, 2f);
        paper.Speed = new Span(3f, 6f);
        paper.Spread = 55f;
        paper.Gravity = new Vector3(0f, -5f, 0f);
        paper.Size = new Span(0.12f, 0.22f);
        paper.Spin = new Span(90f, 400f);
        paper.IsSoft = paper.IsAdditive = false;
        paper.Colors = Confetti.Colors;
        return paper;
    }

    private static Particles Sparkle(Transform cup)
    {
        Particles stars = Emitter("Sparkle", cup);
        stars.Area = new Vector3(2.6f, 2.4f, 2.6f);
        stars.Rate = 9f;
        stars.Capacity = 16;
        stars.Life = 0.6f;
        stars.Speed = 0.2f;
        stars.Size = new Span(0.4f, 1f);
        stars.Colors = [Color.Hex(0xfff2b8)];
        // Each star fades in and out again, so none pops up or vanishes suddenly.
        stars.ColorOverLife = [Color.White.Fade(0f), Color.White, Color.White.Fade(0f)];
        return stars;
    }

    private static Particles Boom()
    {
        // It has no parent, so it isn't switched off with the avatar when the trophy is put away
        // right after the cup has burst.
        Particles boom = Emitter("TrophyBurst", null);
        boom.PlaysAtStart = false;
        // The capacity equals the burst, so all 150 pieces fit at once.
        boom.Burst = boom.Capacity = 150;
        boom.Duration = 0.1f;
        boom.Life = new Span(0.7f, 1.5f);
        boom.Speed = new Span(4f, 14f);
        boom.Spread = 100f;
        boom.Gravity = new Vector3(0f, -13f, 0f);
        boom.Size = new Span(0.09f, 0.2f);
        boom.Spin = new Span(90f, 500f);
        boom.IsSoft = boom.IsAdditive = false;
        boom.Colors = Confetti.Colors;
        boom.ColorOverLife = [Color.White, Color.White, Color.White.Fade(0f)];
        return boom;
    }

    private static Particles Emitter(string name, Transform? parent)
    {
        Particles particles = new SceneObject(name, parent).Add<Particles>();
        // Relative to the parent. Without one, as for the burst, it is a position in the world.
        particles.Transform.LocalPosition = new Vector3(0f, 2.2f, 0f);
        particles.IsLocal = true;
        return particles;
    }
}
