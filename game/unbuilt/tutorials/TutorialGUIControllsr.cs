using System;
using Engine;

/// <summary>Shows the steps of the tutorials; there are none yet.</summary>
public sealed class TutorialGUIControllsr : Component
{
    /// <summary>The question for the player's name.</summary>
    public SceneObject? nicknamePopup;

    public void MakeStep(TutorialType tutorial)
    {
    }

    public void BeatOpponentPopup()
    {
    }

    /// <summary>Asks for the player's name, then goes on.</summary>
    public void ShowNicknamePopup(Action accept) => accept();

    public void SetGoogleButtonState()
    {
    }
}
