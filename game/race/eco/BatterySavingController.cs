using Engine;
using Quorvi;

/// <summary>The eco mode: a race that nobody touches for two minutes runs on with few pictures a second.</summary>
public sealed partial class BatterySavingController : Component
{
    private const float timeToSleep = 120f;
    private const float dimAfter = 15f;
    private const float dimmed = 0.5f;
    private const int usualFPS = 60;
    private const float usualFrame = 0.016f;

    /// <summary>The preset with the least work for the graphics card.</summary>
    private const int ecoQuality = 2;

    public static bool sleep;

    public int ecoFPS = 15;
    public SceneObject ecoModePopup = null!;
    public UiGroup canvasGroup = null!;

    /// <summary>Seconds since the last touch.</summary>
    private float inactiveTime;

    public static BatterySavingController instance => World.Need<BatterySavingController>();

    public void GoSleep()
    {
        if (sleep || inactiveTime < timeToSleep || !TutorialController.GetCardTutorialFinish())
            return;
        Run(ecoFPS, 1f / ecoFPS);
        ShaderGlobalVariableSetter.instance?.SetShaderQuality(ecoQuality);
        sleep = true;
        ecoModePopup.Active = true;
        CallLater(HideBlend, dimAfter);
    }

    public void WakeUp()
    {
        if (!sleep)
            return;
        Run(usualFPS, usualFrame);
        ShaderGlobalVariableSetter.instance?.RestoreQuality();
        sleep = false;
        ecoModePopup.Active = false;
        inactiveTime = 0f;
        canvasGroup.Opacity = 1f;
    }

    /// <summary>Whoever looks on is not disturbed for long.</summary>
    public void HideBlend()
    {
        if (sleep)
            canvasGroup.Opacity = dimmed;
    }

    protected override void OnStep()
    {
        if (Input.TouchCount > 0)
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

    /// <summary>Race motion takes the new pace at once, not after a hundred frames.</summary>
    private static void Run(int framesASecond, float frame)
    {
        Screen.TargetFrameRate = framesASecond;
        World.One<TimeSmoother>()?.ClearWithValue(frame);
    }
}
