using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>Celebrates an unlocked car or a new star with light and a word of praise.</summary>
public sealed class GarageMoment : Component
{
    private const double FlashSeconds = 0.5;
    private const float UsualSeconds = 2.2f;

    /// <summary>Seconds until the chord in the sound of a new car. The confetti bursts with it.</summary>
    private const float ChordSeconds = 1.15f;

    /// <summary>Seconds between two bursts of confetti.</summary>
    private const float SalvoSeconds = 1.6f;
    private const float ReadSeconds = 1.3f;

    private Image flash = null!;
    private Rays rays = null!;
    private UiGroup light = null!;
    private Confetti confetti = null!;
    private Praise praise = null!;
    private Tween? car;

    /// <summary>Whether a new car is being celebrated.</summary>
    public bool IsForCar => car is { IsDone: false };

    /// <param name="parent">The screen.</param>
    /// <param name="below">The height of what is below the car, in the units of Look.Px.</param>
    public static GarageMoment Build(Transform parent, float below)
    {
        SceneObject o = SceneObject.Ui(nameof(GarageMoment), parent).Filling(bottom: below);
        var moment = o.Add<GarageMoment>();
        moment.light = SceneObject.Ui("Light", o.Transform).Add<UiGroup>().Held(Align.Center, 0f, 40f, 620f, 620f);
        moment.light.BlocksInput = false;
        moment.light.Opacity = 0f;
        moment.rays = Rays.Create(moment.light.Transform, Color.Hex(0xFFE9A8, 0.26f)).Filling();
        moment.confetti = Confetti.Create(o.Transform).Filling();
        moment.flash = SceneObject.Ui("Flash", o.Transform).Add<Image>().Filling();
        moment.flash.Color = Color.Clear;
        moment.praise = Praise.Create(o.Transform).Held(Align.Center, 0f, -30f, 480f, 76f);
        return moment;
    }

    /// <summary>Celebrates an unlocked car. In the tutorial, this takes longer for the first one.</summary>
    public void PlayCar(float seconds = UsualSeconds)
    {
        Sounds.Play("car_unlock");
        Play("garage_moment_car", isCar: true, seconds);
        StartRoutine(ThrowConfetti(seconds));
    }

    /// <summary>Celebrates a new star. Each star of a car sounds higher than the one before.</summary>
    public void PlayStar(int star)
    {
        Sounds.PlayStar(star);
        Play("garage_moment_star", isCar: false, UsualSeconds);
    }

    /// <summary>Ends the celebration, because another car is shown.</summary>
    public void End() => Object.Active = false;

    private void Play(string textId, bool isCar, float seconds)
    {
        Object.Active = true;
        Tween.Run(this, FlashSeconds, t => flash.Color = Color.White.Fade((isCar ? 0.8f : 0.4f) * (1f - t)), Ease.OutQuad);
        Tween shine = Tween.Run(light, seconds, t => light.Opacity = float.Min(t * 8f, 1f) * (1f - (t * t * t)));
        car = isCar ? shine : null;
        praise.Shout(LocalizationManager.GetText(textId), seconds - UsualSeconds + ReadSeconds);
    }

    private IEnumerator<Wait> ThrowConfetti(float seconds)
    {
        yield return Wait.Unscaled(ChordSeconds);
        confetti.Burst();
        for (float left = seconds - ChordSeconds - SalvoSeconds; left > SalvoSeconds; left -= SalvoSeconds)
        {
            yield return Wait.Unscaled(SalvoSeconds);
            confetti.Burst();
        }
    }
}
