using Engine;
using Quorvi.Localization;

/// <summary>Tells the player about a problem during the start, in place of the progress bar.</summary>
public sealed class LoaderProblem : Component
{
    public SceneObject bar = null!;
    public LocalizedLabel text = null!;
    public ActionButton retry = null!;

    private bool isAnswered;

    /// <summary>Shows the problem. The returned wait ends when the player presses the button.</summary>
    /// <param name="textId">The id of the text that says what is wrong.</param>
    /// <param name="buttonId">The id of the button's text.</param>
    /// <param name="value">A value for the text, such as a folder.</param>
    public Waitable Show(string textId, string buttonId = "loader_retry", string value = "")
    {
        isAnswered = false;
        bar.Active = false;
        Object.Active = true;
        text.Refresh(textId, value);
        retry.Label.Localize(buttonId);
        return new WaitUntil(() => isAnswered);
    }

    protected override void OnCreated() => retry.Clicked += Retry;

    private void Retry()
    {
        isAnswered = true;
        Object.Active = false;
        bar.Active = true;
    }
}
