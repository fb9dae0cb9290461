/// <summary>Counts the open windows that stop the race's effects, hide the padlocks or switch off the road's camera.</summary>
public sealed partial class GUIController
{
    internal int EffectHolds { get; private set; }

    internal int PadlockHolds { get; private set; }

    internal int CameraHolds { get; private set; }

    /// <summary>Stops particles, flying rewards and the nitro gauge's animations while a window covers them.</summary>
    public void HoldEffects()
    {
        if (EffectHolds++ == 0)
            SetEffects(false);
    }

    public void ReleaseEffects()
    {
        if (--EffectHolds == 0)
            SetEffects(true);
    }

    public void HidePadlocks()
    {
        if (PadlockHolds++ == 0)
            MenuPanel.instance.lockerController.HideLockers();
    }

    public void ShowPadlocks()
    {
        if (--PadlockHolds == 0)
            MenuPanel.instance.SetLockers();
    }

    /// <summary>Switches the road's camera off while a window covers all that it sees.</summary>
    public void RestCamera()
    {
        if (CameraHolds++ == 0)
            MainCam.DisableCamera();
    }

    public void WakeCamera()
    {
        if (--CameraHolds == 0)
            MainCam.EnableCamera();
    }

    private void SetEffects(bool on)
    {
        starterPackButton?.ActiveParticles(on);
        tournamentButton?.SetParticleActive(on);
        NitroPanel.instance.ChangeNitroParticleState(on);
        NitroPanel.instance.animationBlock = !on;
        if (!on)
            ProgressBarController.instance.StopAnimation();
        ProgressBarController.instance.BlockAnimation = !on;
    }
}
