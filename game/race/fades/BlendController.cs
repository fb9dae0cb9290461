using System;
using System.Collections.Generic;
using Engine;
using Quorvi;

/// <summary>Covers the screen while the race is set up anew, hides the jumps of the race's camera, and plays the boss's entrance.</summary>
public sealed class BlendController : Component
{
    private const float Speed = 8f;
    private const float StageHold = 1f;
    private const float FrameHold = 0.3f;

    /// <summary>Seconds in which the player still sees their car overtake the beaten boss.</summary>
    private const float OvertakeSeconds = 0.5f;

    /// <summary>The picture of the race at the start of the fade, blurred and darkened.</summary>
    public Backdrop blend = null!;

    /// <summary>A second camera. The player sees through it while the race's camera jumps.</summary>
    public CameraFlight? flight;

    /// <summary>The title of what comes next: a stage, a boss fight or a warm-up. It is shown over the fade.</summary>
    public Label title = null!;
    public CameraManager? cameraManager;
    public LightController? lightController;
    public Animator? bossAnim;

    /// <summary>Called while the road is covered. The road can change here without the player seeing it.</summary>
    public Action? covered;

    private Routine? running;

    /// <summary>The next view of the race's camera, such as <see cref="CameraManager.MenuFrame"/>; null if the camera needn't jump.</summary>
    private string? nextFrame;
    private bool isCovered;
    private bool isForTitle;

    /// <summary>Whether a fade with <see cref="title"/> is under way or about to begin.</summary>
    public bool IsTitleComing => isForTitle && running is { IsDone: false };

    /// <summary>Hides the race for a moment while new opponents are placed.</summary>
    public void ShowBlend()
    {
        running?.Stop();
        running = StartRoutine(Blend(isStage: true));
    }

    public void HideBlend()
    {
        running?.Stop();
        Hide();
    }

    /// <summary>Lets a fade that is under way end early, because the next boss is already beaten.</summary>
    public void CutShort()
    {
        if (running is not { IsDone: false })
            return;
        running.Stop();
        running = StartRoutine(FadeOut());
    }

    /// <summary>Changes the frame of the race's camera. The player doesn't see it jump, because <see cref="flight"/> is on meanwhile.</summary>
    public void ChangeCameraFrame(string frameName)
    {
        nextFrame = frameName;
        flight?.Cover();
        // A fade that is under way covers this jump as well.
        if (running is not { IsDone: false })
            running = StartRoutine(Blend(isStage: false));
        else if (isCovered)
            Jump();
    }

    public void PlayBossAnim()
    {
        if (bossAnim == null)
            return;
        bossAnim.Object.Active = true;
        bossAnim.Play(BossEntrance.Clip);
    }

    /// <summary>Ends the announcement of the boss, so that it doesn't cover the result of the fight.</summary>
    public void HideBossAnim() => bossAnim?.Object.Need<BossEntrance>().Leave();

    public void ChangeBlendAlfa(float value)
    {
        blend.Color = blend.Color.Fade(value);
        title.Color = title.Color.Fade(value);
    }

    private void Jump()
    {
        if (nextFrame == null)
            return;
        cameraManager?.SetActiveFrame(nextFrame);
        lightController?.setLightRotation();
        flight?.SetOff();
        nextFrame = null;
    }

    private void Cover(bool isStage)
    {
        // While the race starts, another picture still covers it. No second one is needed.
        isCovered = isStage && Curtain.IsThere;
        if (isCovered)
        {
            Jump();
            return;
        }
        if (isStage)
            blend.Take();
        blend.Color = Color.White.Fade(0f);
        blend.Object.Active = true;
    }

    private void Hide()
    {
        Jump();
        ChangeBlendAlfa(0f);
        blend.Object.Active = false;
        title.Object.Active = false;
        blend.Drop();
    }

    /// <param name="isStage">True if new opponents are placed and the title is shown; false if only the camera jumps.</param>
    private IEnumerator<Wait> Blend(bool isStage)
    {
        isForTitle = isStage;
        if (isStage && BossResult.instance.IsWin)
            yield return new WaitForSeconds(OvertakeSeconds);
        Cover(isStage);
        if (isStage)
        {
            // Until the next frame, the progress bar may still have the old title.
            yield return default;
            title.Text = ProgressBarController.Title;
            title.Object.Active = true;
            // Draw the title while the loader still hides the race, so that its letters are ready later.
            while (Curtain.HidesRace)
            {
                ChangeBlendAlfa(0.5f);
                yield return default;
            }
        }
        for (float t = 0f; t <= 1f; t += Step())
        {
            ChangeBlendAlfa(t);
            yield return default;
        }
        ChangeBlendAlfa(1f);
        isCovered = true;
        Jump();
        if (isStage)
            covered?.Invoke();
        yield return new WaitForSeconds(isStage ? StageHold : FrameHold);
        running = StartRoutine(FadeOut());
    }

    private IEnumerator<Wait> FadeOut()
    {
        for (float t = blend.Color.A; t >= 0f; t -= Step())
        {
            ChangeBlendAlfa(t);
            yield return default;
        }
        Hide();
    }

    private static float Step() => TimeSmoother.instance.SmoothDeltaTime() * Speed;
}
