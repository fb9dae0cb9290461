using Engine;

/// <summary>Shows the steps of the tutorials; there are none yet.</summary>
public sealed class TutorialGUIControllsr : Component
{
    public void MakeStep(TutorialType tutorial)
    {
    }

    public void BeatOpponentPopup()
    {
    }
}
