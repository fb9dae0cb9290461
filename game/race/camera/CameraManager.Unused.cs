// Nothing in the game calls these yet.
namespace Quorvi;

public sealed partial class CameraManager
{
    public void SetActiveFrame(int index)
    {
        // An index outside the array is ignored here, because SetFrame uses it unchecked.
        if (index >= 0 && index < frames.Length)
            SetFrame(index);
    }

    public void NextFrame() => SetFrame((activeFrame + 1) % frames.Length);

    /// <summary>
    /// Adding the length keeps the sum from going below 0: with 3 frames, 0 leads to 2.
    /// </summary>
    public void PrevFrame() => SetFrame((activeFrame + frames.Length - 1) % frames.Length);

    public int GetFrameCount() => frames.Length;

    public int GetActiveFrame() => activeFrame;
}
