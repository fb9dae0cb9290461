using System;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>
/// Runs the plugin's routines and tells it when the game pauses or ends. Its step order puts it behind all other components: they have
/// saved by then, so the last upload contains everything.
/// </summary>
[StepOrder(int.MaxValue)]
public sealed class PlayFabController : Component
{
    public Action? onApplicationQuit;
    public Action<bool>? onApplicationPause;

    protected override void OnCreated() => Object.Survive();

    protected override void OnPaused(bool paused) => onApplicationPause?.Invoke(paused);

    protected override void OnQuit() => onApplicationQuit?.Invoke();
}
