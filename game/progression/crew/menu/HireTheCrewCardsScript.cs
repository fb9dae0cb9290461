using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>The animation of a hire: a wheel of cards spins, then a tap turns a card over.</summary>
/// <remarks>The new member is already saved when the animation begins.</remarks>
public sealed class HireTheCrewCardsScript : Component
{
    private const float SpinSeconds = 2.5f;
    private const float TurnSeconds = 0.7f;
    private const float FadeSeconds = 0.25f;

    /// <summary>How many cards pass by while the wheel spins.</summary>
    private const float Spin = 46f;

    /// <summary>The most ticks that are played in a second. The ear can't follow more.</summary>
    private const float TicksPerSecond = 14f;

    /// <summary>Whether the animation waits for a tap, because the wheel has stopped or the card has turned over.</summary>
    public bool waitForTap;

    public NewCrewMemberWindow faceCard = null!;

    private Backdrop backdrop = null!;
    private CardWheel wheel = null!;
    private Rays rays = null!;
    private Confetti confetti = null!;
    private Label title = null!;
    private Label hint = null!;
    private UiGroup group = null!;
    private SoundSource tickSound = null!;
    private SoundSource turnSound = null!;
    private bool tapped;
    private double lastTick;

    /// <summary>Raised when the player leaves the turned card, and again when the game is uncovered.</summary>
    public event Action? Seen;

    public static HireTheCrewCardsScript Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(HireTheCrewCardsScript), parent).Filling();
        var show = o.Add<HireTheCrewCardsScript>();
        show.group = o.Add<UiGroup>();
        show.backdrop = Backdrop.Create(o.Transform);
        show.rays = Rays.Create(o.Transform, Color.Hex(0xB98AFF, 0.5f)).Held(Align.Center, 0f, 0f, 1100f, 1100f);
        show.wheel = SceneObject.Ui("Wheel", o.Transform).Add<CardWheel>().Filling();
        show.faceCard = NewCrewMemberWindow.Build(o.Transform);
        show.confetti = Confetti.Create(o.Transform).Held(Align.Center, 0f, 0f, 500f, 500f);
        show.title = Texts.OnRoad(o.Transform, "", Look.Px(36f), Color.Hex(0xE9DCFF)).Strip(36f, 52f, 16f, 16f);
        show.title.Localize("ascend_new_member");
        show.hint = Texts.OnRoad(o.Transform, "", Look.Name).LowerStrip(30f, 30f, 16f, 16f);
        Button all = o.Add<Button>();
        all.Clicked += show.Tap;
        show.tickSound = Sounds.Add(o, "hire_tick", GameMixer.Instance.Interface);
        show.turnSound = Sounds.Add(o, "hire_turn", GameMixer.Instance.Interface);
        o.Active = false;
        return show;
    }

    public void StartAnim(int id)
    {
        GUIController.instance.crewHiring = true;
        WindowCounts.AddBlurring();
        backdrop.Take();
        faceCard.Init(id);
        Object.Active = true;
        StartRoutine(Play());
    }

    /// <summary>Ends the animation, even if it isn't over yet, and uncovers the game.</summary>
    public void EndAnim()
    {
        if (!Object.Active)
            return;
        Object.Active = false;
        Seen?.Invoke();
        backdrop.Drop();
        WindowCounts.RemoveBlurring();
        GUIController.instance.crewHiring = false;
    }

    private void Tap()
    {
        if (waitForTap)
            tapped = true;
    }

    private IEnumerator<Wait> Play()
    {
        ShowBacks();
        Tween.Run(group, FadeSeconds, t => group.Opacity = MathF.Max(t, UiGroup.Unseen));
        float passed = 0f;
        Tween.Run(wheel, SpinSeconds, t => Turn(Spin * t), Ease.OutCubic);
        for (; passed < SpinSeconds; passed += Time.unscaledDeltaTime)
            yield return null;
        ShowHint("ascend_turn");
        waitForTap = true;
        while (!tapped)
            yield return null;

        waitForTap = tapped = false;
        hint.Text = "";
        turnSound.Play();
        faceCard.Object.Active = true;
        Tween.Run(faceCard, TurnSeconds, TurnOver, Ease.OutCubic);
        yield return new WaitForSeconds(TurnSeconds * 0.6f);
        confetti.Burst();
        rays.Object.Active = true;
        title.Object.Active = true;
        Motion.Pop(title);
        yield return new WaitForSeconds(TurnSeconds);
        ShowHint("ascend_welcome");
        waitForTap = true;
        while (!tapped)
            yield return null;

        waitForTap = false;
        Seen?.Invoke();
        Tween.Run(group, FadeSeconds, t => group.Opacity = 1f - t, done: EndAnim);
    }

    private void ShowBacks()
    {
        tapped = waitForTap = false;
        faceCard.Object.Active = rays.Object.Active = title.Object.Active = false;
        hint.Text = "";
        lastTick = double.NegativeInfinity;
        wheel.Turned = 0f;
    }

    private void ShowHint(string textId) => hint.Text = "<icon=hand-tap> " + LocalizationManager.GetText(textId);

    private void Turn(float cards)
    {
        bool passes = MathF.Floor(cards) > MathF.Floor(wheel.Turned);
        wheel.Turned = cards;
        if (!passes || Clock.UnscaledTimeAsDouble - lastTick < 1f / TicksPerSecond)
            return;
        lastTick = Clock.UnscaledTimeAsDouble;
        tickSound.Play();
    }

    /// <summary>The card comes off the wheel, turns about its upright axis and grows to its size.</summary>
    private void TurnOver(float t)
    {
        float size = 0.5f + (0.5f * t);
        faceCard.Transform.LocalScale = new Vector3(size * MathF.Sin(t * MathF.PI / 2f), size, 1f);
        faceCard.Transform.LocalEulerAngles = new Vector3(0f, 0f, 2f * t);
    }
}
