using Engine;
using Quorvi.Localization;

/// <summary>Takes the bar's place when a step of the start can't finish: says what is wrong and offers to try again.</summary>
public sealed class LoaderProblem : Component
{
    public SceneObject bar = null!;
    public LocalizedLabel text = null!;
    public ActionButton retry = null!;

    private bool isAnswered;

    /// <summary>A routine that waits for this goes on when the player wants to.</summary>
    /// <param name="textId">What is wrong.</param>
    /// <param name="buttonId">What the button offers.</param>
    /// <param name="value">Stands in the text.</param>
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
