using System.Collections.Generic;
using Engine;

/// <summary>Applies a window's <see cref="WindowHolds"/> once when the window opens, and undoes them once when it closes.</summary>
public sealed class WindowScope(Component window, WindowHolds holds)
{
    /// <summary>Real seconds after which a full-screen window has slid over the padlocks.</summary>
    private const float PadlockDelay = 0.35f;

    /// <summary>Game seconds after which the road's camera is switched off behind a window that covers it.</summary>
    private const float CameraDelay = 0.6f;

    private Routine? padlocks;
    private Routine? camera;
    private bool padlocksHidden;
    private bool cameraOff;

    public bool IsOpen { get; private set; }

    /// <summary>Returns false if the window was open already.</summary>
    public bool Open()
    {
        if (IsOpen)
            return false;
        IsOpen = true;
        Toast.MakeRoom();
        GUIController gui = GUIController.instance;
        if (Has(WindowHolds.Blur))
            WindowCounts.AddBlurring();
        if (Has(WindowHolds.BackKey))
            gui.AddToBackQueue(window.Object);
        if (Has(WindowHolds.Effects))
            gui.HoldEffects();
        if (Has(WindowHolds.FullScreen))
        {
            WindowCounts.AddFullScreen();
            gui.tournamentProgress?.Hide();
        }
        if (Has(WindowHolds.Padlocks))
            padlocks = gui.StartRoutine(HidePadlocks());
        if (Has(WindowHolds.Camera))
            camera = gui.CallLater(RestCamera, CameraDelay);
        return true;
    }

    /// <summary>Returns false if the window was closed already. Then there is nothing to undo.</summary>
    public bool Close()
    {
        if (!IsOpen)
            return false;
        IsOpen = false;
        GUIController gui = GUIController.instance;
        padlocks?.Stop();
        camera?.Stop();
        if (cameraOff)
        {
            cameraOff = false;
            gui.WakeCamera();
        }
        if (padlocksHidden)
        {
            padlocksHidden = false;
            gui.ShowPadlocks();
        }
        if (Has(WindowHolds.FullScreen))
        {
            WindowCounts.RemoveFullScreen();
            if (WindowCounts.FullScreen == 0)
                gui.tournamentProgress?.Show();
        }
        if (Has(WindowHolds.Effects))
            gui.ReleaseEffects();
        if (Has(WindowHolds.Blur))
            WindowCounts.RemoveBlurring();
        if (Has(WindowHolds.BackKey))
            gui.LeaveBackQueue(window.Object);
        return true;
    }

    private bool Has(WindowHolds hold) => (holds & hold) != 0;

    private IEnumerator<Wait> HidePadlocks()
    {
        yield return new WaitForSeconds(PadlockDelay);
        padlocksHidden = true;
        GUIController.instance.HidePadlocks();
    }

    private void RestCamera()
    {
        cameraOff = true;
        GUIController.instance.RestCamera();
    }
}
