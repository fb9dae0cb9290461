/// <summary>The rating window that thanks for an answer with gifts.</summary>
public sealed partial class RaterWindow2 : RaterWindowBase
{
    public RaterFlow flow = null!;

    public override void Close()
    {
        // After an answer the back key only leaves.
        if (!flow.weAppreciate.Active)
            flow.CloseRater();
        Hide();
    }

    /// <summary>Leaves with the gifts; there is nothing to answer any more.</summary>
    public void CloseClaim() => Hide();

    protected override void OnShow() => flow.Restart();
}
