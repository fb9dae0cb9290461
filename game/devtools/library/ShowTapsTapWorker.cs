/*
 * Moves a marker to a tap, fades its sprite over maxBlinkTime seconds and returns it to its
 * waiting place. Init must run before TurnOn, and after the marker was put in its waiting place,
 * because it stores that position and finds the sprite.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Quorvi.Utils.DevTools;

/// <summary>A marker that appears at the place of a tap and fades away.</summary>
public sealed class ShowTapsTapWorker : Component
{
    public float blinkTime = 2f;
    public float maxBlinkTime = 2f;
    public Color color = Color.White;
    public int indexInCollection;
    public ShowTaps? manager;

    private Sprite sprite = null!;
    private Vector3 startPosition;
    private Routine? blinker;

    public void Init(int index, ShowTaps owner)
    {
        startPosition = Transform.Position;
        indexInCollection = index;
        sprite = Object.Need<Sprite>();
        manager = owner;
    }

    public void TurnOn(Vector3 position)
    {
        // Two running routines would both count blinkTime down, and the fade would be too quick.
        blinker?.Stop();
        Transform.Position = position;
        blinkTime = maxBlinkTime;
        blinker = StartRoutine(BlinkTime());
    }

    private IEnumerator<Wait> BlinkTime()
    {
        while (blinkTime > 0f)
        {
            blinkTime -= Time.deltaTime;
            // With 0.5 of 2 seconds left the factor is 0.25; the last step can pass zero, hence
            // the limit.
            sprite.Color = color.Fade(float.Max(0f, blinkTime / maxBlinkTime));
            yield return default;
        }
        Transform.Position = startPosition;
    }
}
