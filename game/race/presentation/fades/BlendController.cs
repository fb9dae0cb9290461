using System.Collections.Generic;
using Engine;
using Quorvi;

/// <summary>Covers the screen while the race is set up anew or the camera jumps, and plays the boss's entrance.</summary>
public sealed class BlendController : Component
{
    private const float speed = 8f;
    private const float stageHold = 1f;
    private const float frameHold = 0.3f;

    public Image blend = null!;
    public CameraManager? cameraManager;
    public LightController? lightController;
    public Animator? bossAnim;

    /// <summary>Hides the race for a moment while a new stage is laid out.</summary>
    public void ShowBlend() => StartRoutine(Blend());

    public void HideBlend()
    {
        blend.Object.Active = false;
        ChangeBlendAlfa(0f);
    }

    /// <summary>Changes the camera's frame where nobody sees the jump.</summary>
    public void ChangeCameraFrame(string frameName) => StartRoutine(ChangeFrame(frameName));

    public void PlayBossAnim()
    {
        if (bossAnim == null)
            return;
        bossAnim.Object.Active = true;
        bossAnim.Play(BossEntrance.Clip);
    }

    public void ChangeBlendAlfa(float value) => blend.Color = blend.Color.Fade(value);

    private IEnumerator<Wait> Blend()
    {
        blend.Color = Color.White;
        blend.Object.Active = true;
        for (float t = 0f; t <= 1f; t += Step())
        {
            ChangeBlendAlfa(t);
            yield return default;
        }
        ChangeBlendAlfa(1f);
        yield return new WaitForSeconds(stageHold);
        for (float t = 1f; t >= 0f; t -= Step())
        {
            ChangeBlendAlfa(t);
            yield return default;
        }
        HideBlend();
    }

    private IEnumerator<Wait> ChangeFrame(string frameName)
    {
        blend.Object.Active = true;
        for (float t = 0f; t <= 1f; t += Step())
        {
            ChangeBlendAlfa(t);
            yield return default;
        }
        ChangeBlendAlfa(1f);
        cameraManager?.SetActiveFrame(frameName);
        lightController?.setLightRotation();
        yield return new WaitForSeconds(frameHold);
        for (float t = 1f; t >= 0f; t -= Step())
        {
            ChangeBlendAlfa(t);
            yield return default;
        }
        blend.Color = Color.White;
        blend.Object.Active = false;
    }

    private static float Step() => TimeSmoother.instance.SmoothDeltaTime() * speed;
}
