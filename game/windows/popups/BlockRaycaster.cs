using System.Collections.Generic;
using Engine;

/// <summary>Keeps a window from taking taps for a while, so that the player doesn't answer before they have read the question.</summary>
public sealed class BlockRaycaster : Component
{
    public Raycaster raycaster = null!;

    private Routine? block;

    /// <summary>Lets a popup's frame be blocked; the veil behind it goes on taking taps.</summary>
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
