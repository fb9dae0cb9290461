using System;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Runs the plugin's routines and tells it of pause and end. All others are told first, so that the last upload holds what they saved.</summary>
[StepOrder(int.MaxValue)]
public sealed class PlayFabController : Component
{
    public Action? onApplicationQuit;
    public Action<bool>? onApplicationPause;

    protected override void OnCreated() => Object.Survive();

    protected override void OnPaused(bool paused) => onApplicationPause?.Invoke(paused);

    protected override void OnQuit() => onApplicationQuit?.Invoke();
}
