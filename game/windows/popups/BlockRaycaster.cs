using System.Collections.Generic;
using Engine;

/// <summary>Keeps a window from taking taps for a while, so that the player doesn't answer before they have read the question.</summary>
public sealed class BlockRaycaster : Component
{
    public Raycaster raycaster = null!;

    private Routine? block;

    /// <summary>Adds a blocker for the popup's frame. The backdrop still keeps taps from the race.</summary>
    public static BlockRaycaster AddTo(Popup popup)
    {
        BlockRaycaster block = popup.Object.Add<BlockRaycaster>();
        block.raycaster = popup.frame.Frame.Object.Add<Raycaster>();
        return block;
    }

    public void Block(float seconds)
    {
        block?.Stop();
        block = StartRoutine(Run(seconds));
    }

    protected override void OnDisabled() => raycaster.Enabled = true;

    private IEnumerator<Wait> Run(float seconds)
    {
        raycaster.Enabled = false;
        yield return Wait.Unscaled(seconds);
        raycaster.Enabled = true;
    }
}
