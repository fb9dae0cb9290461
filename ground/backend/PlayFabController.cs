using System;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Runs the plugin's routines. This component is last in the step order, so that all others save before it starts an upload.</summary>
[StepOrder(int.MaxValue)]
public sealed class PlayFabController : Component
{
    public Action? onApplicationQuit;
    public Action<bool>? onApplicationPause;

    protected override void OnCreated() => Object.Survive();

    protected override void OnPaused(bool paused) => onApplicationPause?.Invoke(paused);

    protected override void OnQuit() => onApplicationQuit?.Invoke();
}
