using System.Collections.Generic;
using Engine;
using Quorvi;

/// <summary>Covers the screen while the race is set up anew or the camera jumps, and plays the boss's entrance.</summary>
public sealed class BlendController : Component
{
    private const float Speed = 8f;
    private const float StageHold = 1f;
    private const float FrameHold = 0.3f;

    /// <summary>The race as it was when the fade began, blurred, under a veil of night.</summary>
    public Backdrop blend = null!;

    /// <summary>Says over the fade between two stages what comes next.</summary>
    public Label title = null!;
    public CameraManager? cameraManager;
    public LightController? lightController;
    public Animator? bossAnim;

    private Routine? running;

    /// <summary>Hides the race for a moment while a new stage is laid out.</summary>
    public void ShowBlend()
    {
        running?.Stop();
        running = StartRoutine(Blend(frameName: null));
    }

    public void HideBlend()
    {
        running?.Stop();
        Hide();
    }

    /// <summary>Changes the camera's frame where nobody sees the jump.</summary>
    public void ChangeCameraFrame(string frameName)
    {
        // The latest frame counts; a fade between stages that is under way covers its jump as well.
        if (running is { IsDone: false })
        {
            Jump(frameName);
            return;
        }
        running = StartRoutine(Blend(frameName));
    }

    public void PlayBossAnim()
    {
        if (bossAnim == null)
            return;
        bossAnim.Object.Active = true;
        bossAnim.Play(BossEntrance.Clip);
    }

    public void ChangeBlendAlfa(float value)
    {
        blend.Color = blend.Color.Fade(value);
        title.Color = title.Color.Fade(value);
    }

    private void Jump(string frameName)
    {
        cameraManager?.SetActiveFrame(frameName);
        lightController?.setLightRotation();
    }

    private void Cover()
    {
        blend.Take();
        blend.Color = Color.White.Fade(0f);
        blend.Object.Active = true;
    }

    private void Hide()
    {
        ChangeBlendAlfa(0f);
        blend.Object.Active = false;
        title.Object.Active = false;
        blend.Drop();
    }

    /// <param name="frameName">The camera's next frame; null while a new stage is laid out.</param>
    private IEnumerator<Wait> Blend(string? frameName)
    {
        Cover();
        if (frameName == null)
        {
            // What comes next stands on the road only after this frame.
            yield return default;
            title.Text = ProgressBarController.instance.Title;
            title.Object.Active = true;
        }
        for (float t = 0f; t <= 1f; t += Step())
        {
            ChangeBlendAlfa(t);
            yield return default;
        }
        ChangeBlendAlfa(1f);
        if (frameName != null)
            Jump(frameName);
        yield return new WaitForSeconds(frameName == null ? StageHold : FrameHold);
        for (float t = 1f; t >= 0f; t -= Step())
        {
            ChangeBlendAlfa(t);
            yield return default;
        }
        Hide();
    }

    private static float Step() => TimeSmoother.instance.SmoothDeltaTime() * Speed;
}
