using System;
using Engine;

/// <summary>Covers the screen while the race is loaded again, for example in another language.</summary>
public sealed class ReloadBlend : Component
{
    private const float FadeSeconds = 0.4f;
    private const int AboveAll = 1000;

    private UiGroup group = null!;

    public static ReloadBlend Build()
    {
        SceneObject o = SceneObject.Ui(nameof(ReloadBlend)).Filling();
        o.Add<UiRoot>().SortOrder = AboveAll;
        var blend = o.Add<ReloadBlend>();
        blend.group = o.Add<UiGroup>();
        Pictures.Panel(o.Transform, Surfaces.Screen).Filling();
        SceneObject.Ui("Wheel", o.Transform).Add<Spinner>().Held(Align.Center, 0f, 0f, 56f, 56f);
        return blend;
    }

    protected override void OnCreated()
    {
        Object.Survive();
        Scenes.SceneLoaded += FadeInto;
        Tween.Run(this, FadeSeconds, t => group.Opacity = MathF.Max(t, UiGroup.Unseen));
    }

    protected override void OnDestroyed() => Scenes.SceneLoaded -= FadeInto;

    private void FadeInto(Scene scene)
    {
        if (scene.Name == SceneNames.Ingame)
            Tween.Run(this, FadeSeconds, t => group.Opacity = 1f - t, done: Object.Destroy);
    }
}
