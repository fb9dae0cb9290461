/// <summary>The rating window that gives diamonds and tickets for a rating or feedback.</summary>
public sealed partial class RaterWindow2 : Popup
{
    public RaterFlow flow = null!;
    public BlockRaycaster block = null!;

    public void Show()
    {
        if (!Open())
            return;
        flow.Restart();
        block.Block(RaterWindow.BlockSeconds);
    }

    public override void Close()
    {
        // Closing the window before the thanks counts as "later".
        if (Leave() && !flow.weAppreciate.Active)
            flow.CloseRater();
    }

    /// <summary>Closes the window after the thanks. The player got the gifts when they answered.</summary>
    public void CloseClaim() => Leave();
}
