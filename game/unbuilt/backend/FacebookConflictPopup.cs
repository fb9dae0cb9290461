using System;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Offers to switch to the account that owns a social login; nobody can sign in yet.</summary>
public sealed class FacebookConflictPopup : Component
{
    public void Show(string playfabID, PlayerPrefsData? data, AccountType accountType, Action? onClose)
    {
    }
}
