using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Asks which of two saved states to keep; without a back end there is one only.</summary>
public sealed class PlayerPrefsConflictPopup : Component
{
    public void Show(PlayerPrefsData data)
    {
    }
}
