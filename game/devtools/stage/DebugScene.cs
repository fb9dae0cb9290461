using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>Finds animations and canvases in the running scenes.</summary>
public sealed class DebugScene : Component
{
    /// <summary>The race camera's colour grading.</summary>
    public ColorGrading? amplify;
    public UiRoot[] canvases = [];

    /// <summary>The playing animators that were found. Each call of <see cref="FindAnimations"/> adds to them.</summary>
    public List<Animator> anim = [];

    private static float realTime;

    /// <summary>The seconds since the start, and since the last call.</summary>
    public static string GetTime()
    {
        float now = Time.realtimeSinceStartup;
        float before = realTime;
        realTime = now;
        return now.ToString(CultureInfo.InvariantCulture) + "  " + (now - before).ToString(CultureInfo.InvariantCulture);
    }

    public void FindAnimations() => anim.AddRange(World.All<Animator>(includeInactive: false).FindAll(static animator => animator.IsPlaying));

    public void Find() => canvases = [.. World.All<UiRoot>(includeInactive: false)];

    public void SwitchAmplify() => amplify?.Enabled = !amplify.Enabled;
}
