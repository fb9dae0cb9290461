/// <summary>The rating window that asks for one of three answers.</summary>
public sealed partial class RaterWindow : RaterWindowBase
{
    /// <summary>
    /// These three values are the options RateOption switches on.
    /// </summary>
    public const int Later = 0;
    public const int Low = 1;
    public const int High = 2;

    /// <summary>
    /// Passes the answer to the shared rater and hides the window; a number outside 0 to 2 matches
    /// no case and only hides it.
    /// </summary>
    public void RateOption(int option)
    {
        StandardRater rater = StandardRater.Instance;
        switch (option)
        {
            case Later:
                rater.NoAction();
                break;
            case Low:
                rater.LowAction();
                PlayerPrefsController.SetBool(StandardRater.ShowRaterKey, true);
                GUIController.instance?.ShowThanksPopup();
                break;
            case High:
                rater.HighAction();
                PlayerPrefsController.SetBool(StandardRater.ShowRaterKey, true);
                break;
        }
        Hide();
    }

    /// <summary>
    /// Leaving without an answer counts as Later, so ShowRaterKey is not set on this path.
    /// </summary>
    public override void Close() => RateOption(Later);
}
