/// <summary>The windows that ask for a rating.</summary>
public sealed partial class GUIController
{
    public RaterWindow rater = null!;
    public RaterWindow2 rater2 = null!;

    public void ShowRater()
    {
        if (Quorvi.Rater.Controller.AppRaterController.RaterWindowVariant == 1)
            rater2.Show();
        else
            rater.Show();
    }
}
