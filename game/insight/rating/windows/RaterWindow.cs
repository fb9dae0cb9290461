/// <summary>The rating window that asks for one of three answers.</summary>
public sealed partial class RaterWindow : Popup
{
    public const int Later = 0;
    public const int Low = 1;
    public const int High = 2;

    /// <summary>Seconds for which a new window ignores taps, because the player may still be tapping for nitro.</summary>
    internal const float BlockSeconds = 1.5f;

    public BlockRaycaster block = null!;

    public void Show()
    {
        if (Open())
            block.Block(BlockSeconds);
    }

    public void RateOption(int option)
    {
        if (!Leave())
            return;
        StandardRater rater = StandardRater.Instance;
        switch (option)
        {
            case Later:
                rater.NoAction();
                break;
            case Low:
                rater.LowAction();
                rater.answered.Value = true;
                GUIController.instance.ShowThanksPopup();
                break;
            case High:
                rater.HighAction();
                rater.answered.Value = true;
                // If the game has a page in a store, HighAction has opened it. If not, a popup thanks the player.
                if (rater.ReviewUrl is not { Length: > 0 })
                    GUIController.instance.ShowThanksPopup();
                break;
        }
    }

    public override void Close() => RateOption(Later);
}
