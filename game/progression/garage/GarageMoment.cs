using Engine;
using Quorvi.Localization;

/// <summary>Light, paper and a cheer over the car: it was unlocked, or has a new star.</summary>
public sealed class GarageMoment : Component
{
    private const double FlashSeconds = 0.5;
    private const double RaysSeconds = 2.2;
    private const float ReadSeconds = 1.3f;

    private Image flash = null!;
    private Rays rays = null!;
    private UiGroup light = null!;
    private Confetti confetti = null!;
    private Praise praise = null!;
    private SoundSource carSound = null!;
    private SoundSource starSound = null!;

    /// <param name="parent">The screen.</param>
    /// <param name="below">How much of it lies below the car, as drawn.</param>
    public static GarageMoment Build(Transform parent, float below)
    {
        SceneObject o = SceneObject.Ui(nameof(GarageMoment), parent);
        o.Rect.Fill(bottom: Look.Px(below));
        var moment = o.Add<GarageMoment>();
        moment.light = SceneObject.Ui("Light", o.Transform).Add<UiGroup>().Held(Align.Center, 0f, 40f, 620f, 620f);
        moment.light.BlocksInput = false;
        moment.light.Opacity = 0f;
        moment.rays = Rays.Create(moment.light.Transform, Color.Hex(0xFFE9A8, 0.26f)).Filling();
        moment.confetti = Confetti.Create(o.Transform).Filling();
        moment.flash = SceneObject.Ui("Flash", o.Transform).Add<Image>().Filling();
        moment.flash.Color = Color.Clear;
        moment.praise = Praise.Create(o.Transform).Held(Align.Center, 0f, -30f, 480f, 76f);
        moment.carSound = Sounds.Add(o, "unlock", GameMixer.Instance.Interface);
        moment.starSound = Sounds.Add(o, "milestone", GameMixer.Instance.Interface);
        return moment;
    }

    public void Play(string textId, bool isCar)
    {
        (isCar ? carSound : starSound).Play();
        Tween.Run(this, FlashSeconds, t => flash.Color = Color.White.Fade((isCar ? 0.8f : 0.4f) * (1f - t)), Ease.OutQuad);
        Tween.Run(light, RaysSeconds, t => light.Opacity = float.Min(t * 8f, 1f) * (1f - (t * t * t)));
        if (isCar)
            confetti.Burst();
        praise.Shout(LocalizationManager.GetText(textId), ReadSeconds);
    }
}
