/*
 * Turns a wheel in an endless routine that starts whenever the component is enabled.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>A wheel that turns while the player waits for something to load.</summary>
public sealed class LoadingWheelController : Component
{
    public Transform loadingWheel = null!;
    public float rotationSpeed = -240f;

    private Routine? turning;

    public void StartAnimation()
    {
        // Without this, a second start would leave two routines turning the wheel at double speed.
        turning?.Stop();
        turning = StartRoutine(Turn());
    }

    protected override void OnEnabled() => StartAnimation();

    private IEnumerator<Wait> Turn()
    {
        while (true)
        {
            // Unscaled time keeps the wheel turning when game time is slowed or stopped.
            loadingWheel.Rotate(new Vector3(0f, 0f, rotationSpeed * Time.unscaledDeltaTime));
            yield return null;
        }
    }
}
