using Engine;
using Quorvi;

/// <summary>The eco mode: after two minutes without any input, the race goes on with only a few frames per second.</summary>
public sealed partial class BatterySavingController : Component
{
    private const float TimeToSleep = 120f;
    private const float DimAfter = 15f;
    private const double FadeSeconds = 0.6;
    private const float Dimmed = 0.5f;
    private const int UsualFPS = 60;

    /// <summary>The preset with the least work for the graphics card.</summary>
    private const int EcoQuality = 2;

    public static bool sleep;

    public int ecoFPS = 15;
    public SceneObject ecoModePopup = null!;
    public UiGroup canvasGroup = null!;

    /// <summary>Seconds since the player last did anything.</summary>
    private float inactiveTime;
    private Tween? fade;

    public static BatterySavingController instance => World.Need<BatterySavingController>();

    public void GoSleep()
    {
        if (sleep || inactiveTime < TimeToSleep || !TutorialController.GetCardTutorialFinish())
            return;
        Run(ecoFPS, 1f / ecoFPS);
        ShaderGlobalVariableSetter.instance?.SetShaderQuality(EcoQuality);
        sleep = true;
        ecoModePopup.Active = true;
        CallLater(HideBlend, DimAfter);
    }

    public void WakeUp()
    {
        if (!sleep)
            return;
        Run(UsualFPS, TimeSmoother.UsualFrame);
        ShaderGlobalVariableSetter.instance?.RestoreQuality();
        sleep = false;
        ecoModePopup.Active = false;
        fade?.Stop();
        inactiveTime = 0f;
        canvasGroup.Opacity = 1f;
    }

    /// <summary>Makes the note about the eco mode fainter. A player who watches can still read why the race isn't smooth.</summary>
    public void HideBlend()
    {
        if (sleep)
            fade = Tween.Run(canvasGroup, FadeSeconds, t => canvasGroup.Opacity = 1f - ((1f - Dimmed) * t));
    }

    protected override void OnStep()
    {
        if (Input.IsUsed)
        {
            inactiveTime = 0f;
            WakeUp();
        }
        else
        {
            inactiveTime += Time.deltaTime;
            GoSleep();
        }
    }

    protected override void OnFocus(bool focused)
    {
        if (focused)
            WakeUp();
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused)
            WakeUp();
    }

    protected override void OnDestroyed() => WakeUp();

    /// <summary>Changes the frame rate. The race's smoothed frame time would follow too slowly, so it is set as well.</summary>
    private static void Run(int framesASecond, float frame)
    {
        Screen.TargetFrameRate = framesASecond;
        World.One<TimeSmoother>()?.ClearWithValue(frame);
    }
}
