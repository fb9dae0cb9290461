/*
 * Puts together the scene objects of the collectibles and hands them to the TapRewardController.
 * Build runs as a routine: it makes the roadside rewards one by one, then the gift on the screen,
 * then the popup for video offers. Beside creates the parts of a roadside reward and passes them
 * to Animate, whose clips move, scale and fade them. Both kinds of reward react to the flag and
 * the trigger of TapReward, and their tap clip ends by calling Deactivate. The rewards are made
 * once, start switched off and are reused, so whatever a tap changes must be restored when they
 * appear again.
 */
using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Builds the collectibles beside the road, with their ring of light and their burst.</summary>
internal static class Collectibles
{
    /// <summary>The most collectibles on the road at once.</summary>
    private const int OnRoad = 2;

    /// <summary>Scale of the models. At the speed of the race small things would be seen too late.</summary>
    private const float Size = 2.4f;

    private static readonly Color light = Color.Hex(0xfff07a);

    public static IEnumerator Build(IngameParts parts)
    {
        var controller = SceneObject.With<TapRewardController>();
        // With OnRoad = 2 there are three places: 0 and 1 for the road, and 2, the last, for the
        // gift on the screen. They are filled over several steps of the routine, so a place stays
        // null until its reward is built.
        controller.TapRewards = new TapReward[OnRoad + 1];
        for (int i = 0; i < OnRoad; i++)
        {
            controller.TapRewards[i] = Beside(parts, controller.Transform);
            yield return null;
        }
        controller.TapRewards[OnRoad] = OnScreen(parts.OverRace, controller);
        parts.Gui.tapRewardAdPopup = TapRewardAdPopup.Build(parts.Popups);
        // The popup borrows the notice of the general ad popup, so that one must exist before this
        // routine gets here.
        parts.Gui.tapRewardAdPopup.adNotLoadedPopup = parts.Gui.adPopup!.adNotLoadedPopup;
    }

    private static TapReward Beside(IngameParts parts, Transform parent)
    {
        SceneObject o = new(nameof(TapReward), parent) { Layer = TapReward.Layer, Tag = TapReward.Tag };
        var reward = o.Add<TapReward>();
        reward.coll = o.Add<Box>();
        reward.coll.Center = new Vector3(0f, 4f, 0f);
        // Reaches from 0.2 below the foot to 8.2 above it, so the balloons can be tapped too: the
        // highest one ends at 3.22 * 2.4, about 7.7, before the bobbing is added. TapReward later
        // moves and widens the box.
        reward.coll.Size = new Vector3(3.6f, 8.4f, 3.6f);

        SceneObject body = new("Body", o.Transform);
        Cross looks = body.Add<Cross>();
        // All models are created under the body, and Cross switches on a random one whenever it is
        // enabled. The clips then only need to move the body, whichever model shows.
        looks.variants = System.Array.ConvertAll(CollectibleModels.All, model => Model(model, body.Transform).Object);
        MeshRenderer balloons = Model(("Balloons", CollectibleModels.Balloons), o.Transform);
        // The balloons stand for the whole collectible here. The handler only sets a mark, and the
        // reward is removed in its next step.
        balloons.BecameInvisible += _ => reward.LeaveView();
        // No clip scales the balloons, so their size is set here once; the body gets its size from
        // the idle clip.
        balloons.Transform.LocalScale = new Vector3(Size);
        Sprite ring = Light(o.Transform, SpriteShape.Ring, SpriteFacing.Ground, new Vector2(5.2f), light);
        Sprite beam = Light(o.Transform, SpriteShape.Glow, SpriteFacing.Along, new Vector2(2.6f, 17f), light.Fade(0.34f));
        beam.Transform.LocalEulerAngles = new Vector3(-90f, 0f, 0f);
        reward.particles = Burst(o.Transform);
        reward.anim = Animate(o, body.Transform, balloons.Transform, ring, beam, reward);
        reward.sound = Sounds.Add(o, "collect", GameMixer.Instance.Interface);
        o.Active = false;
        return reward;
    }

    /// <summary>The collectible that comes when all others are on the road: a gift at the edge of the screen.</summary>
    private static TapReward OnScreen(Transform layer, TapRewardController controller)
    {
        const float Slide = 0.35f;
        SideButton gift = SideButton.Create(layer, "gift-box", "", "ScreenReward").Held(Align.BottomLeft, 14f, 246f, 58f, 58f);
        gift.Badge.Object.Active = false;
        gift.Object.Add<Pulse>();
        var reward = gift.Object.Add<TapReward>();
        reward.isUIreward = true;
        reward.button = gift;
        reward.anim = gift.Object.Add<Animator>();
        // Slides in from the left. The button ends at 14 + 58 = 72, so a shift of -90 hides it
        // completely.
        Clip come = reward.anim.Add(new Clip(TapReward.IdleFlag, Slide));
        come.Track(Curve.Linear(-90f, 0f, Slide), x => gift.Rect.Shift = Look.Px(x, 0f));
        // This clip also plays when the waiting time runs out, since TapReward.Hide sets the same
        // trigger. The gift is switched off only at the end, after it has slid out.
        Clip go = reward.anim.Add(new Clip(TapReward.TapTrigger, Slide));
        go.Track(Curve.Linear(0f, -90f, Slide), x => gift.Rect.Shift = Look.Px(x, 0f));
        go.Event(Slide, reward.Deactivate);
        reward.anim.OnFlag(TapReward.IdleFlag, true, TapReward.IdleFlag);
        reward.anim.OnTrigger(TapReward.TapTrigger, TapReward.TapTrigger);
        gift.Clicked += () => controller.Collect(reward);
        gift.Object.Active = false;
        return reward;
    }

    private static MeshRenderer Model((string Name, System.Action<MeshBuilder> Build) model, Transform parent)
    {
        MeshRenderer renderer = new SceneObject(model.Name, parent).Add<MeshRenderer>();
        // Without drawing, the mesh isn't built, but the object and its renderer still exist, so
        // the references to them stay valid.
        if (Renderer.IsDrawing)
            renderer.Mesh = CollectibleModels.Make(model);
        return renderer;
    }

    private static Sprite Light(Transform parent, SpriteShape shape, SpriteFacing facing, Vector2 extent, Color color)
    {
        Sprite sprite = new SceneObject(shape.ToString(), parent).Add<Sprite>();
        // Lifted a little, so that the ring doesn't lie in the same plane as the ground.
        sprite.Transform.LocalPosition = new Vector3(0f, 0.1f, 0f);
        sprite.Shape = shape;
        sprite.Facing = facing;
        sprite.Size = extent;
        sprite.Color = color;
        return sprite;
    }

    private static SceneObject Burst(Transform parent)
    {
        Particles coins = new SceneObject("Burst", parent).Add<Particles>();
        coins.Transform.LocalPosition = new Vector3(0f, 3f, 0f);
        // All 50 coins come in one burst, so there must be room for all of them at once.
        coins.Burst = coins.Capacity = 50;
        coins.Duration = 0.1f;
        coins.Life = new Span(0.5f, 1f);
        coins.Speed = new Span(5f, 13f);
        coins.Spread = 80f;
        coins.Gravity = new Vector3(0f, -16f, 0f);
        coins.Size = new Span(0.35f, 0.7f);
        coins.ColorOverLife = [Color.White, Color.White, Color.White, Color.White.Fade(0f)];
        coins.Spin = new Span(90f, 500f);
        coins.IsSoft = coins.IsAdditive = false;
        coins.Colors = [Color.Hex(0xffc21a), Color.Hex(0xffe27a), Color.Hex(0xff6ba6), Color.Hex(0x52d4ff)];
        // TapReward.Tap switches the burst on, and it is switched off again when the reward next
        // appears, so it can start anew for each tap.
        coins.Object.Active = false;
        return coins.Object;
    }

    /// <summary>The collectible bobs and turns. When it is tapped, it swells and vanishes, and the balloons fly away.</summary>
    private static Animator Animate(SceneObject o, Transform body, Transform balloons, Sprite ring, Sprite beam, TapReward reward)
    {
        const float Turn = 2.4f;
        const float Pop = 0.32f;
        // The burst is a child of the reward and vanishes with it, so this must outlast the coins,
        // which need at most 0.1 + 1 seconds.
        const float Away = 1.2f;
        const float Low = 0.5f;
        const float High = 0.85f;
        var anim = o.Add<Animator>();
        Clip idle = anim.Add(new Clip(TapReward.IdleFlag, Turn, loops: true));
        // Two bobs for each full turn, with the high points at 0.6 and 1.8 seconds. The first and
        // last values are equal, so the loop doesn't jump.
        idle.Track(new Curve(0f, Low, Turn / 4f, High, Turn / 2f, Low, Turn * 0.75f, High, Turn, Low), y => body.LocalPosition = balloons.LocalPosition = new Vector3(0f, y, 0f));
        idle.Track(Curve.Linear(0f, 360f, Turn), yaw => body.LocalEulerAngles = new Vector3(0f, yaw, 0f));
        idle.Track(new Curve(0f, 1f, Turn / 4f, 1.2f, Turn / 2f, 1f, Turn * 0.75f, 1.2f, Turn, 1f), s => ring.Transform.LocalScale = new Vector3(s));
        // The tap clip leaves the body at scale 0 and the lights faded out. This brings them back
        // when the reward is used again.
        idle.Entered = () => Show(Size, 1f);
        Clip tap = anim.Add(new Clip(TapReward.TapTrigger, Away));
        // Swells from 2.4 to 3.36 in 0.128 seconds and is gone at 0.32, while the balloons go on
        // rising until 1.2.
        tap.Track(new Curve(0f, Size, Pop * 0.4f, Size * 1.4f, Pop, 0f), s => body.LocalScale = new Vector3(s));
        // Passes no scale, because the track above already sets it and the two would overwrite
        // each other.
        tap.Track(Curve.Linear(1f, 0f, Pop), a => Show(null, a));
        tap.Track(new Curve(0f, High, Away * 0.3f, 2f, Away, 13f), y => balloons.LocalPosition = new Vector3(0f, y, 0f));
        tap.Event(Away, reward.Deactivate);
        anim.OnFlag(TapReward.IdleFlag, true, TapReward.IdleFlag);
        anim.OnTrigger(TapReward.TapTrigger, TapReward.TapTrigger);
        return anim;

        void Show(float? scale, float strength)
        {
            if (scale is { } s)
                body.LocalScale = new Vector3(s);
            ring.Color = light.Fade(strength);
            beam.Color = light.Fade(0.34f * strength);
        }
    }
}
