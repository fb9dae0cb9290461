using System.Collections.Generic;
using Engine;
using Quorvi;

/// <summary>Covers the screen while the race is set up anew, sends the camera to its next frame, and plays the boss's entrance.</summary>
public sealed class BlendController : Component
{
    private const float Speed = 8f;
    private const float Hold = 1f;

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
        running = StartRoutine(Blend());
    }

    public void HideBlend()
    {
        running?.Stop();
        Hide();
    }

    /// <summary>Changes the camera's frame. The camera flies there, and the sun turns along, so there is no jump to cover.</summary>
    public void ChangeCameraFrame(string frameName)
    {
        cameraManager?.SetActiveFrame(frameName);
        lightController?.setLightRotation();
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

    private void Hide()
    {
        ChangeBlendAlfa(0f);
        blend.Object.Active = false;
        title.Object.Active = false;
        blend.Drop();
    }

    private IEnumerator<Wait> Blend()
    {
        // At the start of the game the loader's picture covers the race, and is about to fade: a blur of it would only hold the player up.
        if (!Life.Alive(World.One<LoaderBlend>()))
        {
            blend.Take();
            blend.Color = Color.White.Fade(0f);
            blend.Object.Active = true;
        }
        // What comes next stands on the road only after this frame.
        yield return default;
        title.Text = ProgressBarController.instance.Title;
        title.Object.Active = true;
        for (float t = 0f; t <= 1f; t += Step())
        {
            ChangeBlendAlfa(t);
            yield return default;
        }
        ChangeBlendAlfa(1f);
        yield return new WaitForSeconds(Hold);
        for (float t = 1f; t >= 0f; t -= Step())
        {
            ChangeBlendAlfa(t);
            yield return default;
        }
        Hide();
    }

    private static float Step() => TimeSmoother.instance.SmoothDeltaTime() * Speed;
}
