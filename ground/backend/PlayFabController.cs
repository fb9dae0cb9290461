using System;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Runs routines for the classes that call the service.</summary>
/// <remarks>Last in the step order: when the game pauses or ends, all other components must save before the upload starts.</remarks>
[StepOrder(int.MaxValue)]
public sealed class PlayFabController : Component
{
    public Action? onApplicationQuit;
    public Action<bool>? onApplicationPause;

    protected override void OnCreated() => Object.Survive();

    protected override void OnPaused(bool paused) => onApplicationPause?.Invoke(paused);

    protected override void OnQuit() => onApplicationQuit?.Invoke();
}
